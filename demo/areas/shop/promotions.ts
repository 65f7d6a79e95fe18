import type { Context } from 'hono'
import { ok } from '../../answers'
import { isQuietSchool } from '../../data/shop/activities'
import { bargain, combination, seckill } from '../../data/shop/promotions'
import { shopArea, visitorOf } from '../../shopAnswers'

const running = (offer: () => object) => (context: Context) =>
  ok(context, isQuietSchool(visitorOf(context).orgId) ? null : offer())

/** What the shop has on offer for a while, as the course-selection tab shows it. */
export default shopArea({
  getSeckillIndexApi: running(seckill),
  getCombinationIndexApi: running(combination),
  getBargainIndexApi: running(bargain),
})
