/*
 * Weighs the code that each of these shop pages for members adds to the first tab's.
 */
import { kilobytes, type Bench } from '../bench'
import { addedCode } from '../measures'

/**
 * The folder completes the address, so `user_bill` becomes
 * `/packages/shop/pages/users/user_bill/index`. The last text ends the count once it shows.
 */
const pages = [
  ['the balance', 'user_money', '热门推荐'],
  ['recharging', 'user_payment', '注意事项：'],
  ['the bills', 'user_bill', '充值赠送'],
  ['the points', 'user_integral', '签到奖励'],
  ['my coupons', 'user_coupon', '可用'],
  ['the coupon centre', 'user_get_coupon', '立即领取'],
  ['the daily sign-in', 'user_sgin', '点击查看更多'],
  ['the sign-in records', 'user_sgin_list', '连续签到第1天'],
  ['the level', 'user_vip', '经验值明细'],
] as const

export default async function walletPages({ onNewPhone, show }: Bench) {
  // Each page gets a new phone, which has to sign in before the page opens.
  for (const [name, folder, shown] of pages)
    await onNewPhone(async (phone) => {
      await phone.signedIn()
      const size = await addedCode(phone, `/packages/shop/pages/users/${folder}/index`, shown)
      show(`script and style of ${name}`, kilobytes(size), 'at most 50 kB')
    })
}
