/*
 * Keeps the course orders of all members in one list in memory, which starts from a fixed table
 * and grows when `noteCourseOrder` records a purchase. Readers go through `courseOrdersOf`, which
 * narrows the list to one member before anything else is looked up.
 */
import { dayAhead, now } from '../../dates'
import { courseWithId } from '../course/catalogue'

export const orderStates = { unpaid: 0, paid: 1, cancelled: 2 }

type Line = [status: number, major: string, name: string, listPrice: number, price: number]

/**
 * A row's place sets its order id, from 5001 on. The invoices are keyed by these ids, so a new row
 * belongs at the end.
 */
const table: Line[] = [
  [0, '健康管理师', '考前冲刺密训班（含三套押题卷）', 899, 599],
  [1, '消防设施操作员', '协议保障班', 6980, 4980],
  [1, '消防设施操作员', '实操专项班', 980, 680],
  [0, '心理咨询师', '零基础入门班', 399, 299],
  [2, '消防设施操作员', '真题解析班', 299, 199],
  [1, '消防设施操作员', '理论精讲班', 1280, 880],
  [1, '健康管理师', '精讲班', 1680, 1280],
  [1, '健康管理师', '实操技能班', 260, 180],
]

const validText = '自购买之日起 365 天'

/** The newest come first. All orders in the table are `xiaoman`'s. */
const orders = table.map(([status, majorName, name, primaryPrice, salePrice], place) => ({
  userId: 1001,
  orderId: 5001 + place,
  status,
  courseName: `${majorName} ${name}`,
  majorName,
  primaryPrice,
  salePrice,
  validText,
  createTime: dayAhead(-1 - place * 11, '20:16:35'),
}))

/** Adds a course that was paid for in the shop, so that the buyer can ask for an invoice. */
export function noteCourseOrder(userId: number, courseId: number, salePrice: number) {
  // The course has to exist. With an unknown id this throws before the list is touched.
  const { courseName, majorName, primaryPrice } = courseWithId(courseId)!
  // Taken before the insert: eight orders give 5009. Ids stay unique as long as no order is
  // removed from the list.
  const orderId = 5001 + orders.length
  orders.unshift({
    userId,
    orderId,
    status: orderStates.paid,
    courseName,
    majorName,
    primaryPrice,
    salePrice,
    validText,
    createTime: now(),
  })
  return orderId
}

export const courseOrdersOf = (userId: number) => orders.filter((order) => order.userId === userId)

/**
 * The loose `==` also matches an id that arrives as text. Another member's order gives undefined.
 */
export const courseOrderOf = (userId: number, orderId: unknown) =>
  courseOrdersOf(userId).find((order) => order.orderId == orderId)
