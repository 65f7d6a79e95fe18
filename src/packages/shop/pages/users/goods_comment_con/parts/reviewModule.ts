import { reactive, ref } from 'vue'
import { leadOn } from '@/domain/shop/leadOn'
import { isAgreed } from '@/domain/shop/order/orderActions'
import { orderPath } from '@/domain/shop/order/orderPaths'
import { requiredQuery } from '@/domain/shop/requiredQuery'
import { orderComment, orderProduct } from '@/domain/shop/review/calls'
import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'
import { definePageModule, getCurrentPages, navigateBack, redirectTo } from '@/platform/pages'
import { loadable } from '@/request/loadable'
import { oneAtATime } from '@/util/oneAtATime'

export const reviewModule = definePageModule('reviewModule', (page) => {
  const orderId = requiredQuery('orderId')
  const isComplete = Boolean(orderId && requiredQuery('unique'))
  const unique = Number(page.query.unique) || 0
  const line = loadable(() => orderProduct({ orderId: Number(page.query.id) || 0, uni: unique }))

  /** 0 until it is scored. */
  const scoreList = reactive([
    { name: '商品质量', score: 0 },
    { name: '服务态度', score: 0 },
  ])
  const comment = ref('')
  const pics = ref<string[]>([])

  /** The order usually lies below already, and loads itself anew. */
  const showOrder = () =>
    getCurrentPages().at(-2)?.fullPath.startsWith(orderPath(orderId))
      ? navigateBack()
      : redirectTo(orderPath(orderId))

  const formSubmit = oneAtATime().alone(async () => {
    if (!comment.value.trim()) return toast('请填写你对宝贝的心得！')
    showLoadingMask('正在发布评论……')
    const sent = orderComment({
      comment: comment.value,
      productScore: scoreList[0]!.score || '',
      serviceScore: scoreList[1]!.score || '',
      pics: pics.value.length > 0 ? JSON.stringify(pics.value) : '',
      productId: line.content?.productId ?? '',
      orderNo: orderId,
      unique,
      sku: line.content?.sku ?? '',
    })
    if (await isAgreed(sent.finally(hideLoadingMask)))
      await leadOn(page, { title: '感谢您的评价!', icon: 'success' }, showOrder)
  })

  return { isComplete, line, scoreList, comment, pics, formSubmit }
})
