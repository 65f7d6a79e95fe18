import type { Id } from '@/store/types'
import { callShop, type Listed, type Paging } from '@/request/shop/callShop'

/** All its fields are plain text, never HTML. */
export interface ProductReply {
  id: Id
  avatar?: string
  nickname: string
  /** 0 to 5. */
  score: number
  createTime: string
  sku?: string
  comment: string
  pics?: string[] | null
  merchantReplyContent?: string | null
}

interface ReplySummary {
  sumCount: number
  goodCount: number
  inCount: number
  poorCount: number
  /** Share of good reviews, 0 to 1. */
  replyChance: Id
  /** The stars of all reviews, added up. */
  replyStar: number
}

interface LineToReview {
  productId: Id
  storeName: string
  sku: string
  truePrice: Id
  cartNum: number
  image: string
}

export interface CommentForm {
  comment: string
  productScore: number | ''
  serviceScore: number | ''
  /** A JSON list of addresses; empty for none. */
  pics: string
  productId: Id
  orderNo: string
  unique: Id
  sku: string
}

export const getReplyConfig = (productId: Id) =>
  callShop<ReplySummary>('getReplyConfig', { productId })
export const getReplyProduct = (productId: Id) =>
  callShop<{ productReply?: ProductReply | null }>('getReplyProduct', { productId })
/** `type`: 0 all, 1 good, 2 medium, 3 poor. */
export const getReplyList = (productId: Id, asked: Paging & { type: number }) =>
  callShop<Listed<ProductReply>>('getReplyList', { productId, ...asked })

/** `orderId` is the id of the order's line, `uni` its SKU. */
export const orderProduct = (line: { orderId: Id; uni: Id }) =>
  callShop<LineToReview>('orderProduct', line)
export const orderComment = (form: CommentForm) => callShop('orderComment', form)
