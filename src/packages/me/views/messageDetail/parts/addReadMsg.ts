import type { SystemNotice } from '@/domain/notice/types'
import { httpRequest } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import { networkMessage } from '@/request/failure'
import { getServerUrl } from '@/request/serverAddress'
import type { SchoolAnswer } from '@/request/types'

/** Ticks a notice off and brings it. Goes without the token: a link may be opened by anybody. */
export const addReadMsg = (id: string): Promise<SchoolAnswer<SystemNotice>> =>
  httpRequest<SchoolAnswer<SystemNotice>>({
    url: `${getServerUrl()}/api-pro/school/member/readNotice`,
    header: { 'content-type': 'application/x-www-form-urlencoded' },
    data: { id, orgDeptId: getStorage('orgDeptId') },
    timeout: 10_000,
  }).then(
    ({ statusCode, data }) => (statusCode === 200 ? data : { code: 'fail', msg: '加载消息失败' }),
    () => ({ code: 'fail', msg: networkMessage }),
  )
