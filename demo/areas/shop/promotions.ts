/*
 * Answers a request for a temporary offer with freshly built offer data, or with null if the
 * visitor's school is a quiet one.
 */
import type { Context } from 'hono'
import { ok } from '../../answers'
import { isQuietSchool } from '../../data/shop/activities'
import { bargain, combination, seckill } from '../../data/shop/promotions'
import { shopArea, visitorOf } from '../../shopAnswers'

/**
 * The offer is passed as a function, so a quiet school never causes it to be built.
 */
const running = (offer: () => object) => (context: Context) =>
  ok(context, isQuietSchool(visitorOf(context).orgId) ? null : offer())

/** The shop's temporary offers, as the course-selection tab shows them. */
export default shopArea({
  getSeckillIndexApi: running(seckill),
  getCombinationIndexApi: running(combination),
  getBargainIndexApi: running(bargain),
})
