import { picture } from '../../pictures'
import { runningSlot, type Activity } from '../activities'
import { turnDown } from '../turnDown'
import { activityOf, plainTrade, type Trade } from './plainTrade'

export function hoursOf(slot: number) {
  const start = runningSlot().start.add(slot * 2, 'hour')
  return { start, end: start.add(2, 'hour') }
}

export const slotId = (slot: number) => 10 + slot

const banners = [
  { title: '整点秒杀\n好课好书低至3折', text: '每两小时一场，抢完即止' },
  { title: '备考装备专场', text: '文具、耳机、计时器一站备齐' },
]

/** The running slot comes first, the one that is over last. One slot has no banners or offers. */
export const slots = () =>
  [0, 1, 2, 3, -1].map((slot) => {
    const { start, end } = hoursOf(slot)
    const slide = banners.map((banner) => ({ sattDir: picture('banner', banner) }))
    return {
      id: slotId(slot),
      time: `${start.format('HH:mm')},${end.format('HH:mm')}`,
      status: slot > 0 ? 1 : slot < 0 ? -1 : 2,
      statusName: slot > 0 ? '即将开始' : slot < 0 ? '已结束' : '抢购中',
      slide: slot === 3 ? '' : JSON.stringify(slot % 2 ? slide.toReversed() : slide),
    }
  })

/** A seckill that is over still has the status of a running one. Only its time tells. */
export const seckillStatusOf = ({ isClosed, slot }: Activity) => (isClosed ? 0 : slot > 0 ? 1 : 2)

export const seckillTrade: Trade = {
  ...plainTrade,
  price(from, line) {
    const { slot, isClosed } = activityOf(from)
    if (slot > 0) turnDown('秒杀活动尚未开始')
    if (slot < 0 || isClosed) turnDown('秒杀活动已结束')
    return plainTrade.price(from, line)
  },
}
