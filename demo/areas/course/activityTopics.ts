/*
 * Answers with one discount activity: its banner, its end time and its courses with both prices.
 * The same course list is shown whichever activity is asked for.
 */
import { Hono } from 'hono'
import { ok, refuse } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { picture } from '../../data/pictures'
import { dayAhead } from '../../dates'

/** The first activity is running, the second is over. */
const daysLeft: Record<string, number> = { 1: 2, 2: -3 }
const discounted = [11101, 11102, 11501, 11502, 11503, 11504]

export default new Hono().get('/api2/activitytopics/info', (context) => {
  const { activityId = '' } = context.req.query()
  // Zero counts as missing too, so an activity that ends today cannot be entered as 0.
  if (!daysLeft[activityId]) return refuse(context, 500, '活动不存在')
  return ok(context, {
    activityId: Number(activityId),
    wapIcon: picture('banner', { title: '备考季\n好课限时折扣', text: '通关班、冲刺营一次备齐' }),
    downTime: dayAhead(daysLeft[activityId], '23:59:59'),
    productList: discounted.map((courseId) => {
      // Each id in `discounted` must exist in the catalogue, or reading its prices throws. The
      // discount is the sale price in tenths of the full price, rounded up to one decimal: 299 of
      // 399 is 74.9 percent, which becomes 75 and then 7.5.
      const course = courseWithId(courseId)!
      // Show the same price as the course's page and the checkout.
      return {
        ...course,
        salePrice: course.primaryPrice,
        discounTsalePrice: course.salePrice,
        discount: Math.ceil((course.salePrice / course.primaryPrice) * 100) / 10,
      }
    }),
  })
})
