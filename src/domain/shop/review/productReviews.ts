import { computed, reactive } from 'vue'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'
import { $h } from '@/util/decimal'
import { getReplyConfig, getReplyProduct, type ProductReply } from './calls'

/** A product's rating and its latest review. A failed load keeps the old ones. */
export function useProductReviews(productId: () => Id, askLatest = getReplyProduct) {
  const summary = loadable(() => getReplyConfig(productId()), { tells: false })
  const latest = loadable(() => askLatest(productId()), {
    initial: [] as ProductReply[],
    read: ({ data }) => (data?.productReply ? [data.productReply] : []),
    tells: false,
  })
  /** The number and the share are undefined until the shop has answered. */
  const replyCount = computed(() => summary.content && (Number(summary.content.sumCount) || 0))
  return reactive({
    productId: computed(productId),
    replyCount,
    /** True only if the shop has said so. */
    hasNone: computed(() => replyCount.value === 0),
    /** The share of good reviews, in percent. */
    replyChance: computed(() => summary.content && $h.Mul(summary.content.replyChance, 100)),
    reply: computed(() => latest.content),
    failure: computed(() => [latest, summary].find(({ state }) => state === 'failed')?.failure),
    load: () => Promise.all([latest.load(), summary.load()]),
  })
}
