/*
 * Lists the invoice state of a member's orders, and lets the member apply for an invoice or cancel
 * the application. `invoices` holds one application per order, and an order moves from none to
 * waiting, from waiting to cancelled, and from cancelled back to waiting.
 */
import { Hono } from 'hono'
import { forMember, formOf, ok, parametersOf, refuse } from '../../answers'
import { invoiceRecordsOf, invoices, invoiceStates } from '../../data/me/invoices'
import { now } from '../../dates'

const invoice = '/api-pro/school/member/invoice'

const recordOf = (userId: number, orderId: unknown) =>
  invoiceRecordsOf(userId).find((record) => record.orderId == orderId)

export default new Hono()
  .get(
    `${invoice}/list`,
    forMember((context, { userId }) => {
      const { applyStatus, orderNo = '' } = context.req.query()
      // A missing applyStatus means all states. An empty one is refused here, because the filter
      // below would treat it the same way.
      if (applyStatus === '') return refuse(context, 400, 'applyStatus 不是数字')
      const listed = invoiceRecordsOf(userId)
        .filter((record) => !applyStatus || record.applyStatus === Number(applyStatus))
        .filter((record) => record.orderNo.includes(orderNo))
      return ok(context, listed)
    }),
  )
  .post(
    `${invoice}/apply`,
    forMember(async (context, { userId }) => {
      const { orderId, ...application } = await parametersOf(context)
      const record = recordOf(userId, orderId)
      if (!record) return refuse(context, 500, '订单不存在')
      // A waiting application can't be overwritten; it has to be cancelled first.
      if (![invoiceStates.none, invoiceStates.cancelled].includes(record.applyStatus))
        return refuse(context, 500, '该订单已申请发票')
      if (application.invoiceType === '2' && application.openType === '1')
        return refuse(context, 500, '专用发票只能开给单位')
      // The spread comes first, so that a sent id, applyStatus or createTime can't replace the
      // values set here. Applying again after a cancellation keeps the old id, while a first
      // application with two invoices stored gets 303.
      invoices.set(record.orderId, {
        ...application,
        id: record.id ?? 301 + invoices.size,
        applyStatus: invoiceStates.waiting,
        createTime: now(),
      })
      return ok(context)
    }),
  )
  .post(
    `${invoice}/cancel`,
    forMember(async (context, { userId }) => {
      const { id, orderId } = await formOf(context)
      const record = recordOf(userId, orderId)
      // The invoice id and the order must belong together. An unknown order has an undefined id,
      // which equals no number.
      if (record?.id !== Number(id) || record.applyStatus !== invoiceStates.waiting)
        return refuse(context, 500, '该发票不能取消')
      invoices.get(record.orderId)!.applyStatus = invoiceStates.cancelled
      return ok(context)
    }),
  )
