/*
 * Turns the `type` of a query into a title and a web address. Types 0 and 1 carry the school's
 * details, type 2 carries just itself, and an unknown or absent type gives undefined, which the
 * caller must handle.
 */
import { withQuery, type Query } from '@/platform/pages'
import { getH5Url } from '@/request/road/serverAddress'
import type { RootStore } from '@/store'

type School = Pick<RootStore, 'schoolName' | 'orgInfo' | 'orgDeptId' | 'childOrgId'>

/** The web page for a `type`. The legal texts get the school's name to show, and its id. */
export function textPageOf({ type, appName }: Query, school: School) {
  const deptName = school.schoolName || appName
  // An empty text falls through as well, which `??` would not allow: '' and 705 give 705.
  const orgDeptId = school.childOrgId || school.orgDeptId
  const page = (title: string, path: string, values = {}) => ({
    title,
    url: withQuery(`${getH5Url()}/mobile/${path}`, values),
  })
  switch (type) {
    case '0':
      return page('用户协议', 'hybrid/html/userserv.html', { deptName, orgDeptId })
    case '1':
      return page('隐私政策', 'hybrid/html/userpro.html', {
        deptName,
        companyName: school.orgInfo.companyName,
        orgDeptId,
      })
    case '2':
      return page('优惠充值', 'packages/shop/pages/users/user_payment/index', { type })
    default:
      return undefined
  }
}
