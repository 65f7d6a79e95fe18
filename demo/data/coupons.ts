/**
 * The coupons of the demo and who has received them, both held in memory. `receive` takes one from
 * the stock and notes the member, and `hasReceived` reads those notes, so a member gets each
 * coupon at most once while the process runs.
 */
interface Coupon {
  id: number
  name: string
  money: string
  minPrice: string
  /** 1 for everything, 2 for some products, 3 for some categories. */
  useType: number
  left: number
}

const table: [name: string, money: string, minPrice: string, useType: number, left: number][] = [
  ['新人立减券', '10.00', '99.00', 1, 500],
  ['套餐满减券', '200.00', '1280.00', 3, 80],
  ['教材券', '5.50', '0.00', 2, 300],
  ['冲刺班专享券', '50.00', '399.00', 2, 20],
  ['老学员回馈券', '100.00', '999.00', 1, 60],
  // Somebody is always quicker.
  ['限量大额券', '500.00', '1980.00', 1, 0],
  ['直播课券', '20.00', '49.00', 3, 200],
]

/**
 * The ids follow the order of the table: the sixth row, which has none left, is 606. A row put in
 * between would shift the ids after it.
 */
export const coupons = table.map(([name, money, minPrice, useType, left], place): Coupon => ({
  id: 601 + place,
  name,
  money,
  minPrice,
  useType,
  left,
}))

/**
 * Holds entries such as "1001/601", the member before the coupon.
 */
const received = new Set<string>()

/**
 * Without a member the answer is false, because `receive` only notes numbers.
 */
export const hasReceived = (userId: number | undefined, couponId: number) =>
  received.has(`${userId}/${couponId}`)

/** Says why a coupon is not given out. */
export function receive(userId: number, couponId: number) {
  const coupon = coupons.find(({ id }) => id === couponId)
  if (!coupon) return '优惠券不存在'
  // Checked before the stock, so that the member who took the last coupon learns that they have
  // it, not that it ran out.
  if (hasReceived(userId, couponId)) return '您已领取过该优惠券'
  if (coupon.left === 0) return '优惠券已被领完'
  coupon.left -= 1
  received.add(`${userId}/${couponId}`)
  // Undefined means that the coupon was given out.
  return undefined
}
