import type { FavorMajor, Id, UserInfo } from '@/store/types'
import { goodAnswer, isGood } from '@/request/outcome/failure'
import { guestCall, memberCall, memberDeed } from '@/request/school/calls'
import { request, type RequestFlags } from '@/request/school/request'
import { bearer, storedToken } from '@/request/signIn/presentMember'
import { changedIds } from '@/util/threeWay'

export function getUserInfo(flags?: RequestFlags) {
  return request<UserInfo>(
    '/api-shop/front/user',
    { header: { ...bearer(), 'Admin-Token': storedToken() } },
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

/** The ids of the favourites as they are to be, and as they were `known` before that change. */
export interface ChangedFavourites {
  userId: Id
  majorIds: Id[]
  known?: Id[]
}

/** What to send for a change. The school takes a whole list, and others may have changed it too. */
export async function wholeFavourites(
  { userId, majorIds, known = [] }: ChangedFavourites,
  flags?: RequestFlags,
) {
  const { data } = await goodAnswer(getFavorMajors({ userId }, flags))
  const present = (data ?? []).map(({ majorId }) => majorId)
  return { userId, majorIds: changedIds(known, majorIds, present) }
}

const replaceFavorMajors = memberCall(choseMajorsPath, 'POST')

/** Whether the school has taken the change. */
export const saveFavorMajors = (change: ChangedFavourites, flags?: RequestFlags) =>
  wholeFavourites(change, flags)
    .then((whole) => replaceFavorMajors(whole, flags))
    .then(isGood, () => false)
