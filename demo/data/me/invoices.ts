/*
 * Joins a member's paid course orders with the invoices requested for them. The orders decide
 * which records exist, and the map only adds details, so an invoice whose order is unpaid or
 * cancelled does not show up.
 */
import { dayAhead } from '../../dates'
import { courseOrdersOf, orderStates } from './courseOrders'

export const invoiceStates = { none: 0, waiting: 1, issued: 2, posted: 3, cancelled: 4 }

interface Invoice {
  id: number
  applyStatus: number
  [field: string]: unknown
}

/**
 * `more` comes last and so overrides the defaults, as for order 5007, which changes both types to
 * '2'. `daysAgo` should be less than the age of the order: 5003 is 23 days old and its request 2.
 */
const applied = (id: number, applyStatus: number, daysAgo: number, more = {}): Invoice => ({
  id,
  applyStatus,
  invoiceType: '1',
  openType: '1',
  name: '林小满',
  details: '1',
  addressee: '林小满',
  consigneeAddress: '湖南省长沙市雨花区韶山中路128号梧桐苑3栋1202室',
  phone: '13800138000',
  createTime: dayAhead(-daysAgo, '09:42:10'),
  ...more,
})

/** By the id of their order. For a paid order that is missing, nobody has asked for an invoice. */
export const invoices = new Map([
  [5003, applied(301, invoiceStates.waiting, 2)],
  [5006, applied(302, invoiceStates.issued, 40, { invoiceTime: dayAhead(-38, '15:20:00') })],
  [
    5007,
    applied(303, invoiceStates.posted, 60, {
      invoiceType: '2',
      openType: '2',
      companyName: '长沙青禾物业管理有限公司',
      invoiceTime: dayAhead(-58, '11:05:00'),
      sendTime: dayAhead(-57, '16:30:00'),
      expressCompany: '青鸟速运',
      expressNum: 'QN7730148825',
    }),
  ],
  [5008, applied(304, invoiceStates.cancelled, 70)],
])

/**
 * The spread has to follow `applyStatus`, so that a real invoice replaces `none`; spreading a
 * missing one adds nothing. It also brings its own `createTime`, which is why the order's time is
 * named `orderCreateTime`.
 */
export const invoiceRecordsOf = (userId: number) =>
  courseOrdersOf(userId)
    .filter(({ status }) => status === orderStates.paid)
    .map(({ orderId, salePrice, createTime }) => ({
      orderId,
      orderNo: `KC${createTime.slice(0, 10).replaceAll('-', '')}${orderId}`,
      orderMoney: salePrice,
      orderCreateTime: createTime,
      applyStatus: invoiceStates.none,
      ...invoices.get(orderId),
    }))
