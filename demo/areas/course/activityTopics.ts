import { Hono } from 'hono'
import { ok, refuse } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { picture } from '../../data/pictures'
import { dayAhead } from '../../dates'

/** The first activity is running, the second is over. */
const daysLeft: Record<string, number> = { 1: 2, 2: -3 }
const discounts = { 11501: 8.5, 11502: 7, 11503: 9, 11504: 8, 11101: 7.5, 11102: 8 }

export default new Hono().get('/api2/activitytopics/info', (context) => {
  const { activityId = '' } = context.req.query()
  if (!daysLeft[activityId]) return refuse(context, 500, '活动不存在')
  return ok(context, {
    activityId: Number(activityId),
    wapIcon: picture('banner', { title: '备考季\n好课限时折扣', text: '通关班、冲刺营一次备齐' }),
    downTime: dayAhead(daysLeft[activityId], '23:59:59'),
    productList: Object.entries(discounts).map(([courseId, discount]) => {
      const course = courseWithId(courseId)!
      return {
        ...course,
        discount,
        discounTsalePrice: Math.round((course.salePrice * discount) / 10),
      }
    }),
  })
})
