import type { ProductInfo, ProductOptions } from '@/domain/shop/product/types'
import type { Id } from '@/store/types'

/** A product as it is sold in a group buy or a seckill. */
export interface OfferInfo extends Omit<ProductInfo, 'id' | 'vipPrice'> {
  productId: Id
  /** For a product without options: how many can still be sold, and the figure that is shown. */
  quota?: Id
  quotaShow?: Id
  /** The picture of a code without a sharer. */
  code_base?: string
}

export interface OfferDetail extends ProductOptions {
  userCollect?: boolean
}
