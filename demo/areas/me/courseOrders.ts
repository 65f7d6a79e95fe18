/*
 * Lists a member's course orders, shows one of them and cancels it while it is unpaid. Orders are
 * looked up by userId, so members reach only their own.
 */
import { Hono } from 'hono'
import { forMember, formOf, ok, pageOf, refuse } from '../../answers'
import { courseOrderOf, courseOrdersOf, orderStates } from '../../data/me/courseOrders'

export default new Hono()
  .get(
    '/api-pro/school/corder/list',
    forMember((context, { userId }) => {
      const status = context.req.query('status')
      // A missing or empty status lists all orders, while '0' is a non-empty text and filters for
      // 0.
      const listed = courseOrdersOf(userId).filter((order) => !status || order.status === +status)
      return ok(context, { data: pageOf(context, listed, 5) })
    }),
  )
  .get(
    '/api-pro/school/corder/detail',
    forMember((context, { userId }) =>
      ok(context, courseOrderOf(userId, context.req.query('orderId'))),
    ),
  )
  .post(
    '/consume2/order/escOrder',
    forMember(async (context, { userId }) => {
      const order = courseOrderOf(userId, (await formOf(context)).orderId)
      // An unknown order has no status, so it gets the same refusal as one that is already paid or
      // cancelled.
      if (order?.status !== orderStates.unpaid) return refuse(context, 500, '该订单不能取消')
      order.status = orderStates.cancelled
      return ok(context)
    }),
  )
