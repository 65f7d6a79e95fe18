import { mostPerOrder, offeredSkus, usualPrice, type Activity } from '../activities'
import { productWithId } from '../products'
import { optionsOf, productDetail, type Visitor } from '../productViews'
import { yuan } from '../records'

/** An activity as it appears in the lists of its kind. */
export function offerRow(activity: Activity) {
  const { id, productId, title, quota } = activity
  const { image, unitName } = productWithId(productId)!
  const prices = { price: yuan(activity.price), otPrice: yuan(usualPrice(activity)) }
  return { id, productId, title, image, unitName, quota, ...prices }
}

export const soldOf = ({ total, quota }: Activity) => total - quota

/** All SKUs share one quota, and none can sell more than its own stock. */
export function offeredOptions(activity: Activity) {
  const product = productWithId(activity.productId)!
  const skus = offeredSkus(activity).map((sku) => ({
    ...sku,
    price: activity.price,
    vipPrice: 0,
    quota: Math.min(activity.quota, sku.stock),
    quotaShow: mostPerOrder(activity),
  }))
  const options = product.options.map(({ attrName, values }, place) => ({
    attrName,
    values: values.filter((value) => skus.some(({ suk }) => suk.split(',')[place] === value)),
  }))
  return optionsOf({ ...product, options, skus })
}

/** What the details of group buys and seckills have in common. */
export function offerDetail(activity: Activity, visitor: Visitor) {
  const { productInfo, userCollect } = productDetail(productWithId(activity.productId)!, visitor)
  const { storeInfo, sliderImage, content, stock } = productInfo
  const offer = {
    ...offerRow(activity),
    storeName: activity.title,
    storeInfo,
    sliderImage,
    content,
    stock,
    quotaShow: mostPerOrder(activity),
    sales: String(soldOf(activity)),
    ficti: '100',
  }
  return { offer, userCollect, ...offeredOptions(activity) }
}
