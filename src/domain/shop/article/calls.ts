/*
 * Asks the shop for its articles through `callShop`. The banner, hot and category lists go out
 * without paging, while `getArticleList` merges an id and the paging into one flat request.
 * Besides `id` and `title`, the fields of an article are optional, so whoever shows one must cope
 * without them.
 */
import type { Id } from '@/store/types'
import { callShop, type Listed, type Paging } from '@/request/shop/callShop'

interface ShopArticle {
  id: Id
  title: string
  author?: string
  createTime?: string
  visit?: Id
  /** Its cover. */
  imageInput?: string
  /** HTML. */
  content?: string
  /** The product that it promotes; 0 for none. */
  productId?: Id
}

export const getArticleBannerList = () => callShop<Listed<ShopArticle>>('getArticleBannerList')
export const getArticleHotList = () => callShop<Listed<ShopArticle>>('getArticleHotList')
export const getArticleCategoryList = () =>
  callShop<Listed<{ id: Id; name: string }>>('getArticleCategoryList')
export const getArticleList = (id: Id, paging: Paging) =>
  callShop<Listed<ShopArticle>>('getArticleList', { id, ...paging })
export const getArticleDetails = (id: Id) => callShop<ShopArticle>('getArticleDetails', { id })
