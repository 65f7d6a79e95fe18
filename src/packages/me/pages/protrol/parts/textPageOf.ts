import { withQuery, type Query } from '@/platform/pages'
import { getH5Url } from '@/request/road/serverAddress'
import type { OrgInfo } from '@/store/types'

/** The web page for a `type`. The legal texts get the school's name to show. */
export function textPageOf({ type, appName }: Query, school: OrgInfo) {
  const deptName = school.school_name || appName
  const servicePhone = school.customer_service_phone || undefined
  const page = (title: string, path: string, values = {}) => ({
    title,
    url: withQuery(`${getH5Url()}/mobile/${path}`, values),
  })
  switch (type) {
    case '0':
      return page('用户协议', 'hybrid/html/userserv.html', { deptName, servicePhone })
    case '1':
      return page('隐私政策', 'hybrid/html/userpro.html', {
        deptName,
        companyName: school.companyName,
        servicePhone,
      })
    case '2':
      return page('优惠充值', 'packages/shop/pages/users/user_payment/index', { type })
    default:
      return undefined
  }
}
