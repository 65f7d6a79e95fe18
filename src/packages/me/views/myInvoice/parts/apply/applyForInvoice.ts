import { toast } from '@/platform/feedback'
import { httpRequest } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import { getServerUrl } from '@/request/serverAddress'
import type { SchoolAnswer } from '@/request/types'
import { oneAtATime } from '@/util/oneAtATime'
import type { InvoiceApplication } from './invoiceForm'

/** One for all forms: an application stays on its way when its form is closed and opened again. */
const { isBusy, alone } = oneAtATime()
export { isBusy as isApplying }

/** Goes past the request layer, which would name the school and try again. */
export const applyForInvoice = alone(async (data: InvoiceApplication, accepted: () => void) => {
  const answer = await httpRequest<SchoolAnswer>({
    url: `${getServerUrl()}/api-pro/school/member/invoice/apply`,
    method: 'POST',
    header: { Authorization: `Bearer ${getStorage<string>('token')}` },
    data,
  }).catch(() => undefined)
  if (answer?.data.code === 200) accepted()
  else toast(answer?.data.msg || '申请失败')
})
