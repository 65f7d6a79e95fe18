/*
 * Shows a member's points, experience and sign-ins, and records the daily sign-in. The histories
 * come from one list of wallet movements, told apart by kind, with the sign of the amount sent as
 * a type and its size without the sign. The sign-in calendar ticks each reward whose place is
 * below the days reached: after 3 days the first three are ticked.
 */
import { forMember, ok } from '../../answers'
import { levels } from '../../data/shop/levels'
import {
  addSignIn,
  daysReached,
  experiencePerSignIn,
  hasSignedToday,
  rewards,
  signInsOf,
} from '../../data/shop/signIns'
import { turnDown } from '../../data/shop/turnDown'
import { movementsOf, movePoints, noteMovement, sumOf, type Movement } from '../../data/shop/wallet'
import { groupedPage, listed, shopArea } from '../../shopAnswers'

/**
 * Gains are type 1. Everything else is type 2, which includes an amount of 0.
 */
const typeOf = ({ amount }: Movement) => (amount > 0 ? 1 : 2)

/** Points, the daily sign-in and the levels. */
export default shopArea({
  postIntegralUser: forMember((context, member) => {
    // Only positive movements are added, so this is what was ever earned, not the current balance.
    const earned = sumOf(movementsOf(member, 'points').filter(({ amount }) => amount > 0))
    // What was spent is derived, not stored: 300 earned with a balance of 120 gives a deduction of
    // 180. This holds only while each change of the balance is also noted as a movement.
    return ok(context, {
      integral: member.integral,
      sumIntegral: earned,
      deductionIntegral: earned - member.integral,
      frozenIntegral: 0,
    })
  }),

  getIntegralList: forMember((context, member) =>
    listed(
      context,
      movementsOf(member, 'points').map((one) => ({
        title: one.title,
        updateTime: one.createTime,
        type: typeOf(one),
        integral: Math.abs(one.amount),
      })),
    ),
  ),

  getSignConfig: forMember((context, { userId }) =>
    ok(
      context,
      rewards.map((integral, place) => ({
        title: `第${place + 1}天`,
        integral,
        is_sgin: place < daysReached(userId),
      })),
    ),
  ),

  postSignUser: forMember((context, { userId, integral }) =>
    ok(context, {
      integral,
      sumSignDay: signInsOf(userId).length,
      signNum: daysReached(userId),
      isDaySign: hasSignedToday(userId),
    }),
  ),

  getSignList: forMember((context, { userId }) => listed(context, signInsOf(userId))),

  getSignMonthList: forMember((context, { userId }) => {
    // The first seven characters of createDay, the length of YYYY-MM, serve as the group key.
    const months = groupedPage(context, signInsOf(userId), ({ createDay }) => createDay.slice(0, 7))
    return ok(context, { list: months.map(([month, list]) => ({ month, list })) })
  }),

  setSignIntegral: forMember((context, member) => {
    // This has to come before addSignIn, as the lines below record the day, the points and the
    // experience without checking again.
    if (hasSignedToday(member.userId)) turnDown('今日已签到，不可重复签到')
    // The number from the new sign-in is used for both the points and the reply, so the two agree.
    const { number } = addSignIn(member.userId)
    movePoints(member, number, '签到奖励')
    // Experience is a fixed amount per sign-in, independent of the points, and is only noted as a
    // movement.
    noteMovement(member, 'experience', experiencePerSignIn, '签到奖励')
    return ok(context, { integral: number })
  }),

  getlevelInfo: forMember((context) => ok(context, levels)),

  getlevelExpList: forMember((context, member) =>
    listed(
      context,
      movementsOf(member, 'experience').map((one) => ({
        title: one.title,
        createTime: one.createTime,
        type: typeOf(one),
        experience: Math.abs(one.amount),
      })),
    ),
  ),
})
