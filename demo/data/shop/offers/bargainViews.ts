/*
 * Turns bargains and their activities into the records that the client shows. Amounts stay in
 * whole cents until the last step, where they become yuan. The same bargain has different status
 * numbers for its starter and for a friend, so the views need to know who is looking.
 */
import dayjs from 'dayjs'
import type { BargainRecord, BargainUser } from '../../../../src/domain/promotion/bargain/calls'
import type { Member } from '../../members'
import { stopTimeOf, type Activity } from '../activities'
import { yuan } from '../records'
import { turnDown } from '../turnDown'
import {
  bargainWithId,
  centsLeft,
  centsToCut,
  hasHadEnough,
  hasHelped,
  hasHelpedAnother,
  isRunning,
  orderOfBargain,
  unfinishedBargain,
  type Bargain,
} from './bargains'
import { offerRow } from './offerViews'

export function bargainRow(activity: Activity) {
  const { price, otPrice, ...row } = offerRow(activity)
  // The two prices change names here. An activity at 10 with a usual price of 50 gets price 50 and
  // minPrice 10.
  return { ...row, price: otPrice, minPrice: price, stopTime: stopTimeOf(activity) }
}

function statusOf(bargain: Bargain, member: Member) {
  const isCut = centsLeft(bargain) === 0
  if (bargain.starter === member) {
    // For the starter, payment counts before an order, and an order before the state of the cuts.
    // This branch returns in each case, so the checks on helping below concern friends only.
    if (bargain.isPaid) return 9
    return orderOfBargain(bargain) ? 8 : isCut ? 4 : 3
  }
  if (isCut) return 4
  return hasHelped(bargain, member) ? 6 : hasHelpedAnother(bargain, member) ? 7 : 5
}

function shown(activity: Activity, bargainStatus: number, bargain?: Bargain): BargainUser {
  const all = centsToCut(activity)
  // Without a bargain everything is still left, so the percentage is 0. The percentage rounds
  // down: with 1 of 4000 cents left it is 99, and it reaches 100 only when nothing is left.
  const left = bargain ? centsLeft(bargain) : all
  return {
    bargainStatus,
    storeBargainUserId: bargain?.id ?? 0,
    alreadyPrice: yuan((all - left) / 100),
    surplusPrice: yuan(left / 100),
    bargainPercent: Math.floor(((all - left) * 100) / all),
    userHelpList: bargain?.helps.map(({ person: { avatar, nickname }, cents, time }) => ({
      avatar,
      nickname,
      addTimeStr: dayjs(time).format('YYYY-MM-DD HH:mm:ss'),
      price: yuan(cents / 100),
    })),
  }
}

/** Shows a member this bargain. Without an id, it shows the member's own state in the activity. */
export function bargainUser(activity: Activity, bargainUserId: number, member: Member) {
  const named = bargainUserId ? bargainWithId(bargainUserId, activity) : undefined
  if (named && !named.isCancelled) return shown(activity, statusOf(named, member), named)
  // A friend is refused a cancelled bargain, but its starter goes on to see their own state in the
  // activity.
  if (named && named.starter !== member) turnDown('好友已取消该砍价')

  const own = unfinishedBargain(member, activity.id)
  if (!own) return shown(activity, hasHadEnough(member, activity) ? 2 : 1)
  // Once there is an unpaid order, the bargain itself is left out, so the client gets id 0 and no
  // list of helps.
  return orderOfBargain(own) ? shown(activity, 10) : shown(activity, statusOf(own, member), own)
}

export function bargainRecord(bargain: Bargain): BargainRecord {
  const { id, title, image, stopTime } = bargainRow(bargain.activity)
  const order = bargain.isPaid ? undefined : orderOfBargain(bargain)
  return {
    id,
    title,
    image,
    stopTime,
    bargainUserId: bargain.id,
    status: isRunning(bargain) ? 1 : centsLeft(bargain) ? 2 : 3,
    surplusPrice: yuan(centsLeft(bargain) / 100),
    ...(order && { orderNo: order.orderNo, payPrice: yuan(order.price.toPay) }),
  }
}
