/*
 * Keeps the bargains in memory and holds the rules for starting, helping and buying. No timer
 * runs: each read through allBargains first adds the cuts that have fallen due since the last one.
 * Whether a bargain is running, fully cut or ordered is worked out from its helps, its activity
 * and the orders. The trade at the end lets the starter buy once nothing is left to cut, and marks
 * the bargain as paid afterwards.
 */
import { memberWithId, type Member } from '../../members'
import { activityWithId, stopTimeOf, usualPrice, type Activity } from '../activities'
import { ordersOf } from '../orders/book'
import { turnDown } from '../turnDown'
import { stranger, strangers, type Person } from './people'
import { activityOf, plainTrade, type Trade } from './plainTrade'

/** A person's attempt to lower the price of an activity with the help of friends. */
export interface Bargain {
  id: number
  activity: Activity
  /**
   * Compared by identity, so this has to be the member's own record and not a copy.
   */
  starter: Person
  /**
   * The newest cut comes first. A cut by the starter is kept here too and takes one of the
   * activity's places.
   */
  helps: { person: Person; cents: number; time: number }[]
  isCancelled?: boolean
  isPaid?: boolean
  /** When the next friend helps. No friends help in the bargains that exist at the start. */
  nextAt?: number
}

const betweenCuts = 20_000

/**
 * Rounding removes floating-point error: 4.35 * 100 is 434.99999999999994 and becomes 435.
 */
export const centsToCut = (activity: Activity) =>
  Math.round((usualPrice(activity) - activity.price) * 100)
export const centsLeft = ({ activity, helps }: Bargain) =>
  helps.reduce((left, { cents }) => left - cents, centsToCut(activity))

const hasEnded = (activity: Activity) => stopTimeOf(activity) <= Date.now()
export const isRunning = (bargain: Bargain) =>
  !bargain.isCancelled && !hasEnded(bargain.activity) && centsLeft(bargain) > 0

/** Each friend cuts a little more than an equal share, and the last one the rest. */
function cut(bargain: Bargain, person: Person, time = Date.now()) {
  const toCome = bargain.activity.people - bargain.helps.length
  // With 1000 cents left, five cuts to come and the user id 2001, the share is (1.1 + 0.1) / 5 =
  // 0.24, so 240 cents go. With two to come, the share is at most 0.7, which leaves something for
  // the last cut.
  const share = toCome > 1 ? (1.1 + (person.userId % 4) / 10) / toCome : 1
  const help = { person, cents: Math.round(centsLeft(bargain) * share), time }
  bargain.helps.unshift(help)
  return help
}

function firstBargains() {
  const xiaoman = memberWithId(1001)!
  // The position in this list gives the id, and the sample orders name bargains 3 and 4. A row put
  // in before those would tie the orders to the wrong bargains.
  const rows: [activityId: number, starter: Person, friends: Person[]][] = [
    [7301, xiaoman, strangers(4)],
    [7304, xiaoman, strangers(7)],
    // These two have orders, one unpaid and one paid.
    [7306, xiaoman, strangers(2, 3)],
    [7303, xiaoman, strangers(4, 6)],
    [7312, xiaoman, strangers(1, 9)],
    [7305, stranger(1), strangers(1, 4)],
    [7310, stranger(2), strangers(2, 5)],
    [7309, stranger(3), [xiaoman]],
    [7309, stranger(4), []],
  ]
  return rows.map(([activityId, starter, friends], place) => {
    const activity = activityWithId(activityId)
    const bargain: Bargain = {
      id: place + 1,
      activity,
      starter,
      helps: [],
      isPaid: activityId === 7303,
    }
    // The first bargain began 5 hours ago and the second 14, which keeps the newest first. The
    // cuts follow at steps of about 23 minutes.
    const begun = Date.now() - (5 + place * 9) * 3_600_000
    ;[starter, ...friends].forEach((person, turn) => cut(bargain, person, begun + turn * 1_370_000))
    return bargain
  })
}

function letFriendsCut(bargain: Bargain) {
  // Makes up for all the time since the last read. A new bargain that nobody reads for 65 seconds
  // gets cuts dated 20, 40 and 60 seconds after its start, unless it is fully cut earlier.
  while (bargain.nextAt && bargain.nextAt <= Date.now() && isRunning(bargain)) {
    cut(bargain, stranger(bargain.id + bargain.helps.length), bargain.nextAt)
    bargain.nextAt += betweenCuts
  }
}

let known: Bargain[] | undefined

/** The newest come first. */
export function allBargains() {
  known ??= firstBargains()
  known.forEach(letFriendsCut)
  return known
}

/**
 * The id may come as text. A missing one becomes NaN, which equals no id, and is refused.
 */
export const bargainWithId = (id: unknown, activity: Activity) =>
  allBargains().find((bargain) => bargain.id === Number(id) && bargain.activity === activity) ??
  turnDown('砍价记录不存在')

/**
 * The loose comparison accepts an id kept as text or as a number. A stranger can pass as a member
 * here because ordersOf only compares identity, and so finds nothing.
 */
export const orderOfBargain = ({ id, starter }: Bargain) =>
  ordersOf(starter as Member).find(({ activity }) => activity?.detail.bargainUserId == id)

/** A running or unpaid bargain, which keeps the member from starting another one. */
export const unfinishedBargain = (member: Member, activityId: number) =>
  allBargains().find(
    (bargain) =>
      bargain.starter === member &&
      bargain.activity.id === activityId &&
      !bargain.isCancelled &&
      !bargain.isPaid,
  )

export const hasHadEnough = (member: Member, activity: Activity) =>
  activity.isOnce &&
  allBargains().some((one) => one.starter === member && one.activity === activity && one.isPaid)

export const hasHelped = ({ helps }: Bargain, member: Member) =>
  helps.some(({ person }) => person === member)

/** In each activity, a member can help only one friend. */
export const hasHelpedAnother = ({ activity }: Bargain, member: Member) =>
  allBargains().some(
    (other) => other.activity === activity && other.starter !== member && hasHelped(other, member),
  )

export function startBargain(member: Member, activity: Activity) {
  if (hasEnded(activity)) turnDown('砍价活动已结束')
  if (activity.quota <= 0) turnDown('活动库存不足')
  if (hasHadEnough(member, activity)) turnDown('您购买的商品数量已达上限')
  if (unfinishedBargain(member, activity.id)) turnDown('您已经参与了该砍价')

  // The length gives a free id as long as cancelled bargains are flagged and stay in the list.
  const id = allBargains().length + 1
  allBargains().unshift({
    id,
    activity,
    starter: member,
    helps: [],
    nextAt: Date.now() + betweenCuts,
  })
  return id
}

export function helpBargain(bargain: Bargain, member: Member) {
  if (!isRunning(bargain)) turnDown('该砍价已结束')
  if (hasHelped(bargain, member)) turnDown('您已经砍过了')
  // Starters may cut in their own bargain even after helping a friend with the same activity.
  if (bargain.starter !== member && hasHelpedAnother(bargain, member))
    turnDown('您已帮其他好友砍过此商品')
  return cut(bargain, member).cents
}

export const bargainTrade: Trade = {
  ...plainTrade,
  price(from, line, member) {
    const bargain = bargainWithId(from.detail.bargainUserId, activityOf(from))
    if (bargain.starter !== member || bargain.isCancelled) turnDown('砍价记录不存在')
    if (hasEnded(bargain.activity)) turnDown('砍价活动已结束')
    if (centsLeft(bargain) > 0) turnDown('还没有砍到最低价')
    // An unpaid order blocks a second one too, for as long as ordersOf returns it.
    if (bargain.isPaid || orderOfBargain(bargain)) turnDown('该砍价已经下单')
    return plainTrade.price(from, line)
  },
  // Being paid also ends the bargain for unfinishedBargain, so the member can start another one
  // unless the activity allows a single purchase.
  paid: (_, from) =>
    void (bargainWithId(from.detail.bargainUserId, activityOf(from)).isPaid = true),
}
