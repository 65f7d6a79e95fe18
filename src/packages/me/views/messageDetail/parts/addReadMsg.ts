import type { SystemNotice } from '@/domain/notice/types'
import { getStorage } from '@/platform/storage'
import { directCall } from '@/request/school/directCall'

/** Ticks a notice off and brings it. Goes without the token: a link may be opened by anybody. */
export const addReadMsg = (id: string) =>
  directCall<SystemNotice>('/api-pro/school/member/readNotice', {
    header: { 'content-type': 'application/x-www-form-urlencoded' },
    data: { id, orgDeptId: getStorage('orgDeptId') },
    timeout: 10_000,
  })
