/*
 * Leads through the self-study choices: the tree of majors, the specialties of a region, and the
 * subjects of a specialty. The majorId from the second answer is what the third route looks up as
 * regionCategoryId.
 */
import { Hono } from 'hono'
import { ok, refuse } from '../answers'
import {
  majorTree,
  regionalSpecialties,
  regionalSpecialty,
  specialtyWithId,
  versionOf,
} from '../data/selfStudy'

export default new Hono()
  .get('/api-pro/school/org/zk/getMajorTree', (context) => ok(context, majorTree))
  .get('/api-pro/school/org/zk/getZkSpecialty', (context) => {
    const regionId = context.req.query('regionId')
    if (!regionId) return refuse(context, 400, '缺少参数 regionId')
    return ok(
      context,
      regionalSpecialties
        .filter(({ groupId }) => groupId == Number(regionId))
        .map(({ majorId, majorName, specialtyId }) => ({ majorId, majorName, specialtyId })),
    )
  })
  .get('/api-pro/school/org/zk/getZkSubject', (context) => {
    // A regional specialty holds no subjects itself. Its specialtyId points to the specialty that
    // has them as children, and one without children gives an empty list.
    const offered = regionalSpecialty(context.req.query('regionCategoryId'))
    if (!offered) return refuse(context, 400, '参数 regionCategoryId 不正确')
    const subjects = specialtyWithId(offered.specialtyId)?.children ?? []
    return ok(
      context,
      subjects.map(({ value, label }) => ({
        subjectId: value,
        subjectName: label,
        subjectVersionId: versionOf(value),
      })),
    )
  })
