import type { MiddlewareHandler } from 'hono'
import { memberOf, parametersOf, refuse } from './answers'
import { majorWithId } from './data/majors'
import { knownSchool } from './data/schools'
import { specialtyWithId } from './data/selfStudy'

/** The app may have no major yet, a vocational one or a self-study specialty. */
const isMajor = (id: unknown) => !id || majorWithId(id) || specialtyWithId(id)

/** Parts of the paths that need not name a school. */
const withoutSchool = [
  '/org/getOrgInfo',
  '/wx/index',
  '/uploadIcon',
  '/invoice/apply',
  '/convertToStream',
  '/videoLog/statistics',
  '/selectYearCertificationDetails',
]

/**
 * Refuses a request to the school or the shop that lacks what all of them must carry. Otherwise the
 * mistake would go unnoticed here, and the real services would answer for another school.
 */
export const checkCaller: MiddlewareHandler = async (context, next) => {
  const { path } = context.req
  if (path.startsWith('/api-shop/')) {
    const orgId = context.req.header('orgid') ?? context.req.query('orgDeptId')
    if (orgId === undefined) return refuse(context, 400, '缺少请求头 orgId')
  }
  if (path.startsWith('/api-pro/') && !withoutSchool.some((name) => path.includes(name))) {
    const { orgDeptId, specialtyId, userId } = await parametersOf(context)
    const member = memberOf(context)
    if (orgDeptId === undefined) return refuse(context, 400, '缺少参数 orgDeptId')
    if (orgDeptId && !knownSchool(orgDeptId)) return refuse(context, 500, '机构不存在')
    if (!isMajor(specialtyId)) return refuse(context, 500, `specialtyId 没有专业 ${specialtyId}`)
    if (member && userId && userId != String(member.userId))
      return refuse(context, 500, `userId ${userId} 不是登录的学员`)
  }
  return next()
}
