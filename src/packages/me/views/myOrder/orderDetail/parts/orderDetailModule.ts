/*
 * Shows one order, taken from the id in the page's address, and lets the learner open its
 * agreement or cancel it. The `updateInfo` event loads the order again.
 */
import { signingPath } from '@/domain/agreement/agreementPaths'
import { cancelOrder, getOrderDetail, type CourseOrder } from '@/domain/courseOrder/courseOrder'
import { useAppEvent } from '@/platform/events'
import { closePage, definePageModule, navigateTo } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'

export const orderDetailModule = definePageModule('orderDetailModule', (page) => {
  const store = useRootStore()
  const { orderId } = page.query
  const { isBusy, alone } = oneAtATime()

  const orderInfo = loadable<CourseOrder>(() =>
    orderId ? getOrderDetail({ userId: store.uid, orderId }, silent) : nothingToAsk(),
  )
  useAppEvent('updateInfo', () => orderInfo.load())

  return {
    orderInfo,
    isBusy,

    toAgreement() {
      // The id comes from the loaded order and not from the address, so nothing opens while there
      // is no order to show.
      const known = orderInfo.content?.orderId
      if (known) void navigateTo(signingPath(known))
    },

    cancel: alone(async (order: CourseOrder) => {
      // Once cancelled, the order needs no page. Otherwise the page stays and loads the order's
      // present state.
      await ((await cancelOrder(order.orderId)) ? closePage(page) : orderInfo.load())
    }),
  }
})
