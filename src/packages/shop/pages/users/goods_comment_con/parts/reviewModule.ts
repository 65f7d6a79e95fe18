/*
 * Collects the review of one product in an order and sends it. `formSubmit` is the way through: it
 * requires a text, sends under a mask, and leads to the order after success. `doneOnce` gets both
 * the request and `isReviewed`, which can tell from the order itself whether the review has
 * arrived.
 */
import { reactive, ref } from 'vue'
import { getOrderDetail } from '@/domain/shop/order/calls'
import { isAgreed } from '@/domain/shop/order/orderActions'
import { orderPath } from '@/domain/shop/order/orderPaths'
import { requiredQuery } from '@/domain/shop/requiredQuery'
import { orderComment, orderProduct } from '@/domain/shop/review/calls'
import { doneOnce } from '@/request/outcome/doneOnce'
import { toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { definePageModule, getCurrentPages, navigateBack, redirectTo } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { loadable } from '@/request/load/loadable'
import { oneAtATime } from '@/util/oneAtATime'

export const reviewModule = definePageModule('reviewModule', (page) => {
  const orderId = requiredQuery('orderId')
  // A missing order id ends this at once, so `unique` is not asked for as well.
  const isComplete = Boolean(orderId && requiredQuery('unique'))
  const unique = Number(page.query.unique) || 0
  const line = loadable(() => orderProduct({ orderId: Number(page.query.id) || 0, uni: unique }))

  /** A score of 0 means that there is none yet. */
  const scoreList = reactive([
    { name: '商品质量', score: 0 },
    { name: '服务态度', score: 0 },
  ])
  const comment = ref('')
  const pics = ref<string[]>([])

  /** The order's page is usually open below already, and reloads itself. */
  const showOrder = () =>
    getCurrentPages().at(-2)?.fullPath.startsWith(orderPath(orderId))
      ? navigateBack()
      : redirectTo(orderPath(orderId))

  // The scores are read by their place, so `scoreList` must keep its order. A score of 0 goes out
  // as empty text, and so does an empty set of pictures; one picture `a.jpg` goes out as
  // `["a.jpg"]`.
  const send = () =>
    orderComment({
      comment: comment.value,
      productScore: scoreList[0]!.score || '',
      serviceScore: scoreList[1]!.score || '',
      pics: pics.value.length > 0 ? JSON.stringify(pics.value) : '',
      productId: line.content?.productId ?? '',
      orderNo: orderId,
      unique,
      sku: line.content?.sku ?? '',
    })

  async function isReviewed() {
    const { orderInfoList } = (await getOrderDetail(orderId)).data
    // The loose comparison lets an id that arrives as the text `12` match the number 12. Without a
    // list, the result is undefined and counts as not reviewed.
    return orderInfoList?.some((one) => one.unique == unique && one.isReply)
  }
  // The key names the product as well as the order, so reviews of two products in one order stay
  // apart.
  const sendOnce = () => doneOnce<unknown>(`review/${orderId}/${unique}`, send, isReviewed)

  const formSubmit = oneAtATime().alone(async () => {
    if (!comment.value.trim()) return toast('请填写你对宝贝的心得！')
    if (await isAgreed(underMask('正在发布评论……', sendOnce)))
      await leadOn(page, '感谢您的评价!', showOrder, { icon: 'success' })
  })

  return { isComplete, line, scoreList, comment, pics, formSubmit }
})
