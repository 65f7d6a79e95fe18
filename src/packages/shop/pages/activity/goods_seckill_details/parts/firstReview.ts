import { getReplyList } from '@/domain/shop/review/calls'
import type { Id } from '@/store/types'

/** Returns the first of a product's reviews, in the shape of the call for its latest one. */
export async function firstReview(productId: Id) {
  const answer = await getReplyList(productId, { page: 1, limit: 3, type: 0 })
  return { ...answer, data: { productReply: answer.data?.list?.[0] } }
}
