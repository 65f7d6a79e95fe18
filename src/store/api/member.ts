import { getStorage } from '@/platform/storage'
import type { FavorMajor, Id, UserInfo } from '@/store/types'
import { guestCall, memberCall, memberDeed } from '@/request/school/calls'
import { request, type RequestFlags } from '@/request/school/request'

export function getUserInfo(flags?: RequestFlags) {
  const token = getStorage<string>('token')
  return request<UserInfo>(
    '/api-shop/front/user',
    { header: { Authorization: `Bearer ${token}`, 'Admin-Token': token } },
    flags,
  )
}

export interface MemberOrganisation {
  deptId: Id
  companyName?: string
  schoolName?: string
}

export const getOrgInfoByMemberAccount = guestCall<MemberOrganisation[]>(
  '/api-pro/school/org/getOrgInfoByMemberAccount',
)

/** Sends a code by SMS. */
export const getCode = memberDeed<unknown, unknown, { phone: string }>(
  '/api-pro/common/sendCode',
  'post',
)

export const findPsw = (
  data: { phone: string; code: string; pwd: string; orgId?: unknown },
  flags?: RequestFlags,
) =>
  request(
    '/api-pro/school/member/resetPwd',
    { method: 'post', data, header: { 'Content-Type': 'application/json;charset=UTF-8' } },
    // The first try spends the code.
    { ...flags, once: true },
  )

export const getFavorMajors = memberCall<Omit<FavorMajor, 'value' | 'label'>[]>(
  '/api-pro/school/member/major/list',
)

/** Favourites are shown and compared by `label` and `value`, as majors of the dictionary are. */
export const asFavorMajors = (majors: Omit<FavorMajor, 'value' | 'label'>[]): FavorMajor[] =>
  majors.map((major) => ({ ...major, value: major.majorId, label: major.majorName }))

/** Tells the school which major the member learns for now. */
export const choseMajorPath = '/api-pro/school/member/choseMajor'
/** Replaces the majors that the member means to take. */
export const choseMajorsPath = '/api-pro/school/member/choseMultIntentionMajor'

export const saveFavorMajors = memberCall<unknown, unknown, { userId: Id; majorIds: Id[] }>(
  choseMajorsPath,
  'POST',
)
