/*
 * Serves the shop's limited offers and coupons, and lets a member receive a coupon. The school is
 * read from the orgid header, and the quiet school gets a successful answer without any offers.
 */
import { Hono, type Context } from 'hono'
import { forMember, memberOf, ok, parametersOf, refuse } from '../answers'
import { coupons, hasReceived, receive } from '../data/coupons'
import { bargain, combination, seckill } from '../data/promotions'

const shop = '/api-shop/front'

/** One school sells nothing at a special price. */
const quietSchool = '704'

/**
 * Makes a handler that calls `offer` for each request, so the offer isn't fixed when the server
 * starts.
 */
const running = (offer: () => object) => (context: Context) =>
  ok(context, context.req.header('orgid') === quietSchool ? null : offer())

/** What the shop has on offer for a while, as the course-selection tab shows it. */
export default new Hono()
  .get(`${shop}/seckill/index`, running(seckill))
  .get(`${shop}/combination/index`, running(combination))
  .get(`${shop}/bargain/index`, running(bargain))
  .get(`${shop}/coupons`, (context) => {
    const { page = 1, limit = 20, type } = context.req.query()
    // Pages count from 1: page 2 with limit 20 covers positions 20 to 39. The type filter runs
    // before the slice, so pages count only matching coupons.
    const start = (Number(page) - 1) * Number(limit)
    // The list also opens without a login, and then there is no userId.
    const userId = memberOf(context)?.userId
    return ok(
      context,
      context.req.header('orgid') === quietSchool
        ? []
        : coupons
            .filter(({ useType }) => !type || useType === Number(type))
            .slice(start, start + Number(limit))
            .map((coupon) => ({ ...coupon, isUse: hasReceived(userId, coupon.id) })),
    )
  })
  .post(
    `${shop}/coupon/receive`,
    forMember(async (context, { userId }) => {
      const { couponId } = await parametersOf(context)
      // `receive` gives a text when it refuses the coupon.
      const refusal = receive(userId, Number(couponId))
      return refusal ? refuse(context, 500, refusal) : ok(context)
    }),
  )
