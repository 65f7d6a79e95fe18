import { toast } from '@/platform/feedback'
import { underMask } from '@/platform/underMask'
import { isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { Id } from '@/store/types'
import { getCartList, postCartAdd } from './calls'

const limit = 100

async function piecesOf(productId: Id) {
  let pieces = 0
  for (let page = 1; ; page++) {
    const lines = (await getCartList({ page, limit, isValid: true })).data?.list ?? []
    for (const line of lines) if (line.productId == productId) pieces += Number(line.cartNum) || 0
    if (lines.length < limit) return pieces
  }
}

/**
 * Adds goods to the cart and shows the result. A second request would add them again, so if the
 * first gets no answer, this tells the learner what the cart contains. Resolves with false when the
 * shop has refused.
 */
export async function addToCart(line: Parameters<typeof postCartAdd>[0]) {
  try {
    await underMask('加载中', () => postCartAdd(line), { after: 300 })
    toast('添加购物车成功')
  } catch (reason) {
    if (!isUnheard(reason)) {
      tellFailure(reason)
      return false
    }
    const news = await underMask('加载中', () => piecesOf(line.productId)).then(
      (pieces) => (pieces ? `网络异常，购物车中现有该商品${pieces}件` : '添加失败，请重试'),
      () => '添加结果尚未确认，请先查看购物车',
    )
    toast(news, { duration: 3000 })
  }
  return true
}
