import type { ProductInfo, ProductOptions } from '@/domain/shop/product/types'
import type { Id } from '@/store/types'

/** A product as a group buy or a seckill sells it. */
export interface OfferInfo extends Omit<ProductInfo, 'id' | 'vipPrice'> {
  productId: Id
  /** What it may still sell of a product without options, and the figure that it shows. */
  quota?: Id
  quotaShow?: Id
  /** The picture of a code that names no sharer. */
  code_base?: string
}

export interface OfferDetail extends ProductOptions {
  userCollect?: boolean
}
