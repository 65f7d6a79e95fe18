import type { ProductOptions } from '@/domain/shop/product/types'
import type { OfferInfo } from './types'

type Offered = Pick<OfferInfo, 'price' | 'image' | 'quota' | 'quotaShow' | 'stock'>

/**
 * The options for the picker. If a product has none, its only SKU gets the offer's price, picture
 * and stock.
 */
export function optionsOf(offer: Partial<Offered>, options: ProductOptions): ProductOptions {
  const [only] = Object.values(options.productValue ?? {})
  if (options.productAttr?.length || !only) return options

  const { quota = only.quota, quotaShow = only.quotaShow, stock = only.stock } = offer
  const shown = { price: offer.price ?? only.price, image: offer.image || only.image }
  return { productValue: { [only.suk]: { ...only, ...shown, quota, quotaShow, stock } } }
}
