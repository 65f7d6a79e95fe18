import dayjs from 'dayjs'
import { courseCategory, liesIn } from './categories'
import { yuan, type Product } from './records'

export interface Coupon {
  id: number
  name: string
  money: number
  minPrice: number
  /** 1 for everything, 2 for the products in `scope`, 3 for its categories. */
  useType: number
  scope: number[]
  /** For how many days a member can use it. With 0, it is valid until the end of next month. */
  day: number
  /** How many members can still get one. */
  left: number
}

type Row = [
  name: string,
  money: number,
  minPrice: number,
  left: number,
  useType?: number,
  ...scope: number[],
]

const numbered = (firstId: number, rows: Row[]) =>
  rows.map(([name, money, minPrice, left, useType = 1, ...scope], place): Coupon => ({
    id: firstId + place,
    name,
    money,
    minPrice,
    useType,
    scope,
    day: place % 2 ? 0 : 30,
    left,
  }))

export const couponsOnOffer = numbered(601, [
  ['新人立减券', 10, 99, 500],
  ['套餐满减券', 200, 1280, 80, 3, courseCategory],
  ['教材券', 5.5, 0, 300, 2, 1101, 1102, 1201, 511401],
  ['冲刺班专享券', 50, 399, 20, 2, 511502, 521502],
  ['老学员回馈券', 100, 999, 60],
  // Other members have always taken all of these.
  ['限量大额券', 500, 1980, 0],
  ['直播课券', 20, 49, 200, 3, courseCategory],
  ['图书满减券', 20, 100, 200, 3, 1],
])

export interface HeldCoupon {
  /** The id that a checkout sends, which is not the id of the offer. */
  id: number
  userId: number
  coupon: Coupon
  from: dayjs.Dayjs
  until: dayjs.Dayjs
  isUsed: boolean
}

const held: HeldCoupon[] = []

export function give(
  userId: number,
  coupon: Coupon,
  from = dayjs().startOf('day'),
  isUsed = false,
) {
  const until = coupon.day ? from.add(coupon.day, 'day') : from.add(1, 'month').endOf('month')
  held.unshift({ id: 6001 + held.length, userId, coupon, from, until, isUsed })
}

/** 林小满 has these from earlier campaigns: three to use, one for later, one expired, one used. */
numbered(651, [
  ['开学季通用券', 15, 59, 0],
  ['文具品类券', 5, 20, 0, 3, 2],
  ['通关教材专享券', 30, 100, 0, 2, 1101],
  ['考前冲刺券', 40, 299, 0],
  ['周年庆券', 25, 99, 0],
  ['签到奖励券', 8, 0, 0],
]).forEach((coupon, place) =>
  give(1001, coupon, dayjs().add([-2, -2, -2, 7, -90, -9][place]!, 'day'), place === 5),
)

export const couponsOf = (userId: number | undefined) => held.filter((one) => one.userId === userId)

const hasReceived = (userId: number | undefined, coupon: Coupon) =>
  couponsOf(userId).some((one) => one.coupon === coupon)

export const holdsFor = ({ useType, scope }: Coupon, { id, categoryId }: Product) =>
  useType === 1 || scope.some((one) => (useType === 2 ? one === id : liesIn(categoryId, one)))

export function stateOf({ isUsed, from, until }: HeldCoupon) {
  if (isUsed) return 'unusable'
  return until.isBefore() ? 'overdue' : from.isAfter() ? 'notStart' : 'usable'
}

/** Returns the reason if the member cannot have the coupon. */
export function receive(userId: number, couponId: number) {
  const coupon = couponsOnOffer.find(({ id }) => id === couponId)
  if (!coupon) return '优惠券不存在'
  if (hasReceived(userId, coupon)) return '您已领取过该优惠券'
  if (coupon.left === 0) return '优惠券已被领完'
  coupon.left -= 1
  give(userId, coupon)
  return undefined
}

const shown = (
  { name, money, minPrice, useType }: Coupon,
  from: dayjs.Dayjs,
  until: dayjs.Dayjs,
) => ({
  name,
  money: yuan(money),
  minPrice: yuan(minPrice),
  useType,
  useStartTimeStr: from.format('YYYY-MM-DD'),
  useEndTimeStr: until.format('YYYY-MM-DD'),
})

export const shownOffer = (coupon: Coupon, userId?: number) => ({
  ...shown(coupon, dayjs().startOf('month'), dayjs().add(1, 'month').endOf('month')),
  id: coupon.id,
  day: coupon.day,
  isUse: hasReceived(userId, coupon),
})

export const shownHeld = (one: HeldCoupon) => ({
  ...shown(one.coupon, one.from, one.until),
  id: one.id,
  validStr: stateOf(one),
})
