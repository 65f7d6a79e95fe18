import type { ProductOptions } from '@/domain/shop/product/types'
import type { OfferInfo } from './types'

/** What the picker is given. The only SKU of a product without options has the offer's own quota. */
export function optionsOf(offer: OfferInfo, options: ProductOptions): ProductOptions {
  const [only] = Object.values(options.productValue ?? {})
  if (options.productAttr?.length || !only) return options

  const { quota = only.quota, quotaShow = only.quotaShow, stock = only.stock } = offer
  return { productValue: { [only.suk]: { ...only, quota, quotaShow, stock } } }
}
