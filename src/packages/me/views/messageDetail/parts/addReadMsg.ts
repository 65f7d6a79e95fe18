import type { SystemNotice } from '@/domain/notice/types'
import { directCall } from '@/request/school/directCall'
import { settledSchool } from '@/store/actions/invitation'

/** Marks a notice as read and returns it. Sends no token, because anyone may open a link. */
export const addReadMsg = async (id: string) =>
  directCall<SystemNotice>('/api-pro/school/member/readNotice', {
    header: { 'content-type': 'application/x-www-form-urlencoded' },
    data: { id, orgDeptId: await settledSchool() },
    timeout: 10_000,
  })
