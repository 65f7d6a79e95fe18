import dayjs from 'dayjs'
import { dayAhead } from '../../dates'
import { memberNamed } from '../members'
import { recharged } from './recharging'
import { addSignIn, experiencePerSignIn } from './signIns'
import { movementsOf, noteMovement, sumOf, type Movement } from './wallet'

/** Records how 林小满 got her balance, her points and her level. */
export function writeWalletPast() {
  const member = memberNamed('xiaoman')!
  const note = (
    of: Movement['of'],
    daysAgo: number,
    amount: number,
    title: string,
    time = '20:15:08',
  ) => noteMovement(member, of, amount, title, dayAhead(-daysAgo, time))

  // She signed in on two days in each of nine months, and on the last four days before today.
  const earlier = [9, 8, 7, 6, 5, 4, 3, 2, 1].flatMap((months) => [months * 31 + 1, months * 31])
  for (const daysAgo of [...earlier, 4, 3, 2, 1]) {
    const { number } = addSignIn(member.userId, dayjs().subtract(daysAgo, 'day'))
    note('points', daysAgo, number, '签到奖励', '07:42:16')
    note('experience', daysAgo, experiencePerSignIn, '签到奖励', '07:42:16')
  }

  for (const [round, price] of [49.9, 12.5, 99, 59, 168, 199, 119, 88].entries()) {
    const daysAgo = 2 + round * 19
    note('balance', daysAgo, 100, recharged, '19:58:31')
    note('balance', daysAgo, 20, '充值赠送', '19:58:32')
    note('balance', daysAgo, -price, '购买商品')
    note('points', daysAgo, Math.floor(price), '购买商品奖励')
    note('experience', daysAgo, Math.floor(price / 3), '购买商品')
  }
  note('points', 12, -100, '订单抵扣')
  note('points', 3, -20, '积分抽奖')
  note('experience', 30, -12, '订单退款')

  // One more line each makes the sums agree with what she has.
  const overBalance = sumOf(movementsOf(member, 'balance')) - Number(member.nowMoney)
  note('balance', 9, -overBalance, '购买商品')
  note('points', 300, member.integral - sumOf(movementsOf(member, 'points')), '新人奖励')

  noteMovement(memberNamed('liangxiao')!, 'experience', 680, '购买商品', dayAhead(-20))
}
