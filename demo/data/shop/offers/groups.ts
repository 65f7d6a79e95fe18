/*
 * Keeps the group buys in memory and moves them on as strangers and paying members join. Reading
 * through allGroups first adds the strangers who have fallen due. The trade at the end ties groups
 * to orders: it checks the group before a purchase, gives the buyer a place after payment and
 * takes the buyer out when the order is undone. The link between the two is pinkId in the order's
 * activity detail, which join rewrites with the group the buyer really got.
 */
import { memberWithId, type Member } from '../../members'
import { now } from '../../../dates'
import { later } from '../../../later'
import { activityWithId } from '../activities'
import { ordersOf } from '../orders/book'
import type { FromActivity, Order } from '../orders/records'
import { turnDown } from '../turnDown'
import { stranger, strangers, type Person } from './people'
import { plainTrade, type Trade } from './plainTrade'

export interface Group {
  id: number
  activityId: number
  /** The leader comes first. */
  people: Person[]
  stopTime: number
  hasFailed?: boolean
  /** When the next stranger joins. Nobody does until a member has paid for a place in the group. */
  nextAt?: number
}

const hour = 3_600_000
const betweenJoins = 40_000

let known: Group[] | undefined

function firstGroups(): Group[] {
  const xiaoman = memberWithId(1001)!
  const group = (id: number, activityId: number, hours: number, people: Person[], more = {}) => ({
    id,
    activityId,
    people,
    stopTime: Date.now() + hours * hour,
    ...more,
  })
  // The ids run from 1 without gaps because newGroup uses the length plus one as the next id. The
  // sample orders name groups 1 and 2.
  return [
    group(1, 7203, 20, [xiaoman]),
    group(2, 7204, -800, [stranger(1), xiaoman, stranger(2)]),
    group(3, 7207, -50, [xiaoman, ...strangers(2)], { hasFailed: true }),
    // This group's time is up, but the shop has not closed it yet.
    group(4, 7206, -1, strangers(2, 3)),
    group(5, 7204, 12.75, strangers(2, 5)),
    group(6, 7204, 18, strangers(1, 7)),
    group(7, 7204, 23, strangers(1, 8)),
    group(8, 7202, 12.75, strangers(3, 9)),
    group(9, 7201, 6, strangers(2, 2)),
    group(10, 7201, 21, strangers(1, 6)),
  ]
}

export const openPlaces = ({ activityId, people }: Group) =>
  activityWithId(activityId).people - people.length

export const isOpen = (group: Group) =>
  !group.hasFailed && openPlaces(group) > 0 && group.stopTime > Date.now()

export const belongsTo = ({ people }: Group, { userId }: Person) =>
  people.some((person) => person.userId === userId)

function fillUp(group: Group) {
  // A group without nextAt is passed over, so the sample groups stay as they are. If nobody reads
  // for 100 seconds after a member joins, two strangers are added, given enough open places.
  while (group.nextAt && group.nextAt <= Date.now() && openPlaces(group) > 0) {
    // Adding 20 keeps the number above those of the strangers in the sample groups, which go up to
    // 11.
    group.people.push(stranger(group.id + 20 + group.people.length))
    group.nextAt += betweenJoins
  }
}

export function allGroups() {
  known ??= firstGroups()
  known.forEach(fillUp)
  return known
}

export const groupWithId = (id: unknown) =>
  allGroups().find((group) => group.id === Number(id)) ?? turnDown('拼团不存在')

/**
 * An order with any refund record no longer counts as a place in the group, whatever the refund's
 * status.
 */
export const orderIn = (group: Group, member: Member) =>
  ordersOf(member).find(
    ({ activity, payTime, refund }) => payTime && !refund && activity?.detail.pinkId == group.id,
  )

/** If the leader leaves, the group fails. */
function leave(group: Group, member: Member) {
  // Clearing nextAt also stops strangers from joining the failed group.
  if (group.people[0] === member) Object.assign(group, { hasFailed: true, nextAt: undefined })
  else group.people = group.people.filter((person) => person !== member)
}

/** The shop pays the money back as for an approved refund. */
export function withdraw(group: Group, member: Member) {
  if (!belongsTo(group, member)) turnDown('您没有参加该拼团')
  if (!isOpen(group)) turnDown('该拼团已结束，不能取消')
  const refund = { status: 3, reason: '取消拼团', explanation: '', time: now() }
  // A dueAt of now makes the order due at once. If the member has no paid order here, the fields
  // go to a throwaway object and the member just leaves the group.
  Object.assign(orderIn(group, member) ?? {}, { refund, dueAt: Date.now() })
  leave(group, member)
}

/**
 * A pinkId of 0 or none at all means that the buyer wants to lead a new group.
 */
const namedGroup = ({ detail }: FromActivity) =>
  Number(detail.pinkId) ? groupWithId(detail.pinkId) : undefined

function newGroup(activityId: number): Group {
  const groups = allGroups()
  // The group starts out empty, and join adds its leader right after.
  const group = { id: groups.length + 1, activityId, people: [], stopTime: Date.now() + 24 * hour }
  groups.push(group)
  return group
}

/**
 * If the group has filled up in the meantime, the buyer leads a new one. The shop sends the goods
 * once the group is full.
 */
function join(order: Order, from: FromActivity) {
  const named = namedGroup(from)
  // The price check may be some time ago, so the group is tested again. It can have closed, or the
  // buyer can have joined it with another order.
  const group =
    named && isOpen(named) && !belongsTo(named, order.member) ? named : newGroup(from.id)
  group.people.push(order.member)
  group.nextAt = Date.now() + betweenJoins
  from.detail.pinkId = group.id
  // The buyer is already among the people, so this counts the places still open for others. In a
  // group of three with a leader and this buyer, one place is open and the order falls due 40
  // seconds later.
  if (order.dueAt) order.dueAt += openPlaces(group) * betweenJoins
}

export const groupTrade: Trade = {
  ...plainTrade,
  price(from, line, member) {
    const group = namedGroup(from)
    if (group && (group.activityId !== from.id || !isOpen(group))) turnDown('该拼团已结束')
    if (group && belongsTo(group, member)) turnDown('您已经参加了该拼团')
    return plainTrade.price(from, line)
  },
  paid: (order, from) => later(1, () => join(order, from)),
  awaitsOthers(from) {
    const group = namedGroup(from)
    // A paid order that has no group yet counts as waiting too, which covers the time before join
    // has written the id.
    return !group || openPlaces(group) > 0
  },
  undone(order, from) {
    plainTrade.undone(order, from)
    const group = namedGroup(from)
    // A full or closed group keeps its people. In an open one, the buyer stays if another paid
    // order still holds the place.
    if (order.payTime && group && isOpen(group) && !orderIn(group, order.member))
      leave(group, order.member)
  },
}
