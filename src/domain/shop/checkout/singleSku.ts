import { refusal } from '@/request/outcome/failure'
import type { Id } from '@/store/types'
import { getProductDetail } from '../product/calls'
import { $Order } from './order'

/** The id of a product's only SKU. Rejects with the message for the learner. */
export async function singleSkuOf(goodsId: Id) {
  const { productValue } = (await getProductDetail(goodsId, 'normal')).data
  const skus = Object.values(productValue ?? {})
  const sku = skus.length === 1 ? skus[0] : productValue?.['默认']
  return sku ? Number(sku.id) : Promise.reject(refusal('该商品暂时无法购买'))
}

export const buyOne = (goodsId: Id, attrValueId?: number) =>
  $Order.getPreOrder('buyNow', [{ attrValueId, productNum: 1, productId: Number(goodsId) }])
