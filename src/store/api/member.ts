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
    // The first attempt uses the code up.
    { ...flags, once: true },
  )

export const getFavorMajors = memberCall<Omit<FavorMajor, 'value' | 'label'>[]>(
  '/api-pro/school/member/major/list',
)

/** Favourites get a `label` and a `value`, like the majors of the dictionary. */
export const asFavorMajors = (majors: Omit<FavorMajor, 'value' | 'label'>[]): FavorMajor[] =>
  majors.map((major) => ({ ...major, value: major.majorId, label: major.majorName }))

/** Tells the school which major the member is learning for. */
export const choseMajorPath = '/api-pro/school/member/choseMajor'
/** Replaces the member's favourite majors. */
export const choseMajorsPath = '/api-pro/school/member/choseMultIntentionMajor'

export const saveFavorMajors = memberCall<unknown, unknown, { userId: Id; majorIds: Id[] }>(
  choseMajorsPath,
  'POST',
)
