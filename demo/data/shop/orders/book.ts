/*
 * Numbers the orders and keeps them in one list, which is filled with the past orders on first
 * use. New orders go to the front. The finders all search through ordersOf, so an order that
 * belongs to someone else or is marked isGone is refused like one that does not exist.
 */
import dayjs from 'dayjs'
import type { Member } from '../../members'
import { turnDown } from '../turnDown'
import { pastOrders } from './pastOrders'
import type { Line, Order } from './records'

type Entry = Omit<Order, 'id' | 'orderNo' | 'lines'> & { lines: Line[] }

let book: Order[] | undefined

/** An order's number consists of its day and its id: "202701058031". */
const numbered = (entry: Entry, id: number): Order => ({
  ...entry,
  id,
  orderNo: `${dayjs(entry.createTime).format('YYYYMMDD')}${id}`,
  lines: entry.lines.map((line, place) => ({ ...line, id: id * 100 + place })),
})

const allOrders = () => (book ??= pastOrders().map((entry, place) => numbered(entry, 8001 + place)))

export function enter(entry: Entry) {
  // The length gives a free id because orders are hidden with isGone and stay in the list.
  const order = numbered(entry, 8001 + allOrders().length)
  allOrders().unshift(order)
  return order
}

/** The newest come first. */
export const ordersOf = (member: Member) =>
  allOrders().filter((order) => order.member === member && !order.isGone)

export const orderOf = (member: Member, orderNo: unknown) =>
  ordersOf(member).find((order) => order.orderNo === orderNo) ?? turnDown('订单不存在')

export const orderWithId = (member: Member, id: unknown) =>
  ordersOf(member).find((order) => order.id == id) ?? turnDown('订单不存在')
