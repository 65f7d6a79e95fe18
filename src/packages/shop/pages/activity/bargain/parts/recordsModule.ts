/*
 * Lists the member's bargains, 20 to a page, with paying and cancelling. The list refreshes when
 * the page shows for a member, and restarts after a payment or a cancellation.
 */
import { usePagedList } from '@/request/load/usePagedList'
import { getBargainUserCancel, getBargainUserList } from '@/domain/promotion/bargain/calls'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { shopPages } from '@/request/shop/callShop'
import { isSure } from '@/domain/shop/order/orderActions'
import { usePaymentSheet } from '@/domain/shop/payment/paymentSheet'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { tellAndReload } from '@/request/outcome/tellAndReload'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'

export const recordsModule = definePageModule('recordsModule', () => {
  const list = usePagedList(shopPages(getBargainUserList), { size: 20 })
  onMemberShow(list.refresh)

  const payment = usePaymentSheet({ payMode: () => ['weixin', 'yue'], reload: list.restart })

  const cancel = oneAtATime().alone(async (bargainId: Id) => {
    if (!(await isSure('确定取消该砍价吗？'))) return
    // The failure handler is the second argument of `then`, so it deals with a failed cancellation
    // but not with an error from the restart that follows a successful one.
    await getBargainUserCancel(bargainId).then(({ msg }) => {
      if (msg) toast(msg)
      return list.restart()
    }, tellAndReload(list.refresh))
  })

  return { list, payment, cancel }
})
