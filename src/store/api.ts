/*
 * Describes the store's requests to the token, member and school services and gives their answers
 * types. Each function hands a path, its data and its flags to `request`. Some let the caller pass
 * the flags, others fix them here.
 */
import { getStorage } from '@/platform/storage'
import { request, type RequestFlags } from '@/request/school'
import type { FavorMajor, Id, UserInfo } from './types'

const get = <Data = unknown, Row = unknown>(
  path: string,
  data: Record<string, unknown>,
  flags?: RequestFlags,
) => request<Data, Row>(path, { data }, flags)

/** Answer of the token service's check. */
export const checkToken = (data: { token: string }, flags?: RequestFlags) =>
  get('/auth/oauth/check_token', data, flags) as Promise<{ active?: boolean }>

/**
 * Reads the token from storage at each call, so a call after a renewal carries the new one. Both
 * headers hold the same token, one with the `Bearer` prefix and one bare.
 */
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

/**
 * Asks with `noCheckAuth`, so it does not depend on a sign-in. The answer is a list: expect none,
 * one or several organisations.
 */
export const getOrgInfoByMemberAccount = (data: { account: string; orgId: unknown }) =>
  get<MemberOrganisation[]>('/api-pro/school/org/getOrgInfoByMemberAccount', data, {
    noLoading: false,
    noCheckAuth: true,
  })

export const getCode = (data: { phone: string }, flags?: RequestFlags) =>
  request('/api-pro/common/sendCode', { method: 'post', data }, flags)

export const findPsw = (
  data: { phone: string; code: string; pwd: string; orgId?: unknown },
  flags?: RequestFlags,
) =>
  request(
    '/api-pro/school/member/resetPwd',
    { method: 'post', data, header: { 'Content-Type': 'application/json;charset=UTF-8' } },
    flags,
  )

/**
 * The rows come without `value` and `label`. Pass them through `asFavorMajors` before comparing
 * them with majors of the dictionary.
 */
export const getFavorMajors = (data: { userId: unknown }, flags?: RequestFlags) =>
  get<Omit<FavorMajor, 'value' | 'label'>[]>('/api-pro/school/member/major/list', data, flags)

export const getSourseUrl = (data: { videoId: string; serviceProvider: Id }) =>
  get('/api-pro/school/course/video/playSourceUrl', data, { noLoading: true })

export const videoDownloadLog = (data: { courseId: Id; chapterId: Id; userId: unknown }) =>
  request(
    '/api-pro/school/member/videoDownloadLog/add',
    { method: 'post', data },
    { noLoading: true },
  )

/** Favourites are shown and compared by `label` and `value`, as majors of the dictionary are. */
export const asFavorMajors = (majors: Omit<FavorMajor, 'value' | 'label'>[]): FavorMajor[] =>
  majors.map((major) => ({ ...major, value: major.majorId, label: major.majorName }))
