/*
 * Describes a school to the app: its ids, majors and settings, and the home page template with its
 * colour. A school is found by id or by exact name, and `organisation` shapes both answers, with
 * last, this and next year as texts. The two template routes return the same shape, one from the
 * school's own settings and the other from a page id.
 */
import { Hono } from 'hono'
import { themeColors } from '../../src/store/themeColors'
import { ok, refuse } from '../answers'
import { categories } from '../data/majors'
import { orgConfigOf } from '../data/orgConfig'
import { knownSchool, schoolWithId, schools, type School } from '../data/schools'
import { thisYear } from '../dates'

/** A branch answers with its school's id, and adds its own. */
const organisation = (school: School) => ({
  orgDeptId: school.parent ?? school.id,
  childOrgId: school.parent ? school.id : '',
  majors: school.categories.flatMap((code) => categories.filter((known) => known.code === code)),
  zjAllYears: [-1, 0, 1].map((ahead) => String(thisYear() + ahead)),
  orgConfig: orgConfigOf(school),
})

/** "home3-purple" is the third template in purple. */
const designedPage = /^home([1-4])-([a-z-]+)$/

export default new Hono()
  .get('/api-pro/school/org/getOrgInfo', (context) => {
    // Only a missing or empty id falls back to school 697; an unknown one is refused.
    const school = knownSchool(context.req.query('orgDeptId') || 697)
    return school ? ok(context, organisation(school)) : refuse(context, 500, '机构不存在')
  })
  .get('/api-pro/school/org/getOrgInfoByName', (context) => {
    // Spaces around the asked name are dropped, but the rest must match exactly.
    const name = context.req.query('orgName')?.trim()
    const school = schools.find((known) => known.name === name)
    return school ? ok(context, organisation(school)) : refuse(context, 500, '机构不存在')
  })
  .get('/api-pro/school/org/getHomeTemplate', (context) => {
    const { template, themeColor } = schoolWithId(context.req.query('orgDeptId'))
    return ok(context, { pageUrl: `/views/homes/home${template}/home${template}`, themeColor })
  })
  .get('/api-pro/school/org/getPageInfo', (context) => {
    // For "home3-purple" the page is /views/homes/home3/home3 with the colour purple. An id that
    // doesn't fit the pattern leaves the colour empty, so the check below refuses it together with
    // unknown colours.
    const [, template, themeColor = ''] =
      designedPage.exec(context.req.query('themePageId') ?? '') ?? []
    if (!themeColors[themeColor]) return refuse(context, 500, '页面不存在')
    return ok(context, { pageUrl: `/views/homes/home${template}/home${template}`, themeColor })
  })
