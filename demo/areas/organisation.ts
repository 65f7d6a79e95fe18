import { Hono } from 'hono'
import { ok } from '../answers'
import { majorDicts } from '../data/majors'

export default new Hono()
  .get('/api-pro/school/org/getOrgInfo', (context) =>
    ok(context, {
      orgDeptId: Number(context.req.query('orgDeptId') || 697),
      childOrgId: '',
      majors: majorDicts,
      zjAllYears: ['2025', '2026', '2027'],
      orgConfig: {
        orgDeptId: 697,
        deptName: 'Veldan教育',
        school_name: 'Veldan教育',
        isOrgShow: '1',
      },
    }),
  )
  .get('/api-shop/front/share', (context) =>
    ok(context, { img: '', title: 'Veldan教育', synopsis: '每天学一点' }),
  )
