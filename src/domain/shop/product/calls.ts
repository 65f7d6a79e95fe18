/*
 * Asks the shop for products, categories, rankings and search words, and keeps the member's
 * favourites. Nearly all calls pass the shop's answer on as it comes. Only the product detail is
 * changed on its way, and its courses are noted for the payment code.
 */
import type { Id } from '@/store/types'
import { callShop, type Listed, type Paging } from '@/request/shop/callShop'
import { noteCourses } from '../payment/seenGoods'
import type {
  Favourite,
  GoodsCard,
  ProductDetail,
  ProductOptions,
  ProductType,
  ShopCategory,
} from './types'

type Order = '' | 'asc' | 'desc'

export interface GoodsQuery extends Paging {
  /** The category; 0 for all. */
  cid?: Id
  keyword?: string
  priceOrder?: Order
  salesOrder?: Order
  /** 1 for new goods only. */
  news?: 0 | 1
  type?: number
}

/**
 * Changes the SKUs inside the answer itself, so the caller and `noteCourses` see the same values.
 */
export async function getProductDetail(productId: Id, type?: ProductType) {
  const answer = await callShop<ProductDetail>('getProductDetail', { productId, type })
  // "0", an empty id and a missing one all become null, which stands for ordinary goods. This has
  // to come before `noteCourses`, which would otherwise store "0" as if it were a course.
  for (const sku of Object.values(answer.data?.productValue ?? {}))
    if (!Number(sku.relevanceCourseId)) sku.relevanceCourseId = null
  // An answer may have no data, and `noteCourses` cannot destructure null or undefined.
  noteCourses(answer.data ?? {})
  return answer
}
export const getAttr = (productId: Id) => callShop<ProductOptions>('getAttr', { productId })

export const getProductslist = (where: GoodsQuery) =>
  callShop<Listed<GoodsCard>>('getProductslist', where)
export const getProductHot = (paging: Paging) =>
  callShop<Listed<GoodsCard>>('getProductHot', paging)
/** The shop's recommendations below a product. */
export const getProductGood = () => callShop<Listed<GoodsCard>>('getProductGood')
export const getGroomList = (type: Id, paging: Paging) =>
  callShop<Listed<GoodsCard>>('getGroomList', { type, ...paging })
export const productRank = () => callShop<GoodsCard[]>('productRank')
export const getCategoryList = () => callShop<ShopCategory[]>('getCategoryList')
export const getHotWords = () => callShop<{ title: string }[]>('getHotWords')

export const getFavourites = (paging: Paging) =>
  callShop<Listed<Favourite>>('getFavourites', paging)
export const collectAdd = (productId: Id) => callShop('collectAdd', { productId })
export const collectDel = (productId: Id) => callShop('collectDel', { productId })
export const collectAll = (productIds: Id[]) => callShop('collectAll', { productIds })
