import { Hono, type Context } from 'hono'
import { forMember, ok, refuse } from '../answers'
import { bannersOf } from '../data/banners'
import { studied } from '../data/studied'
import { specialtyWithId } from '../data/selfStudy'

/** The subject at a place among those of a major, as the records of practice name it. */
function practised(majorId: unknown, place: number) {
  const subjects = (studied(majorId)?.subjects ?? specialtyWithId(majorId)?.children) || []
  const subject = subjects[place % (subjects.length || 1)]
  return subject ? { subjectId: subject.value, subjectName: subject.label } : null
}

const newest = 359

export default new Hono()
  .get('/api-pro/school/org/getBanner', (context) =>
    ok(context, bannersOf(studied(context.req.query('specialtyId')))),
  )
  .get('/api-pro/school/org/app/appVersion/checkUpdate', (context) => {
    const { appid, versionCode } = context.req.query()
    if (!appid || !versionCode) return refuse(context, 400, '缺少参数 appid 或 versionCode')
    return ok(context, {
      update: Number(versionCode) < newest,
      versionCode: String(newest),
      pkgUrl: '',
      wgtUrl: 'https://learn.example/app/359.wgt',
      note: '1. 首页换上新的配色\n2. 每日一练可以补打卡\n3. 修复已知问题',
    })
  })
  .post(
    '/api-pro/exam/everyday/getData',
    forMember(async (context) => {
      const { specialtyId } = await context.req.json<{ specialtyId?: unknown }>()
      return ok(context, practised(specialtyId, 0))
    }),
  )
  .get(
    '/api-pro/exam/know/KnowledgeRecord/:majorId',
    forMember((context: Context) => ok(context, practised(context.req.param('majorId'), 1))),
  )
