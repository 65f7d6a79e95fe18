import type { SystemNotice } from '@/domain/notice/types'
import { getStorage } from '@/platform/storage'
import { directCall } from '@/request/school/directCall'

/** Marks a notice as read and returns it. Sends no token, because anyone may open a link. */
export const addReadMsg = (id: string) =>
  directCall<SystemNotice>('/api-pro/school/member/readNotice', {
    header: { 'content-type': 'application/x-www-form-urlencoded' },
    data: { id, orgDeptId: getStorage('orgDeptId') },
    timeout: 10_000,
  })
