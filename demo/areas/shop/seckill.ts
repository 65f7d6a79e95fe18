/*
 * Answers the flash-sale header, list and detail from the offers that the visitor may see. The
 * header hands out time slots, and the list then takes a slot's id as timeId.
 */
import { ok } from '../../answers'
import { offerDetail, offerRow, soldOf } from '../../data/shop/offers/offerViews'
import { hoursOf, seckillStatusOf, slotId, slots } from '../../data/shop/offers/seckill'
import { listed, offersFor, offerWithId, shopArea, visitorOf } from '../../shopAnswers'

export default shopArea({
  // Without offers the header has no slots either.
  getSeckillHeaderApi: (context) =>
    ok(context, offersFor(context, 'seckill').length ? slots() : []),

  // Rounding down keeps the percentage below 100 until all are sold: 299 of 300 gives 99.
  getSeckillList: (context) =>
    listed(
      context,
      offersFor(context, 'seckill')
        .filter(({ slot }) => slotId(slot) === Number(context.req.query('timeId')))
        .map((one) => ({ ...offerRow(one), percent: Math.floor((soldOf(one) * 100) / one.total) })),
    ),

  getSeckillDetail(context) {
    const activity = offerWithId(context, 'seckill', context.req.query('id'))
    const { offer, ...beside } = offerDetail(activity, visitorOf(context))
    const { start, end } = hoursOf(activity.slot)
    // The start goes out as ISO text, but the end as Unix seconds in a string.
    const storeSeckill = {
      ...offer,
      seckillStatus: seckillStatusOf(activity),
      startTime: start.toISOString(),
      timeSwap: String(end.unix()),
      num: 1,
    }
    return ok(context, { storeSeckill, ...beside })
  },
})
