/*
 * Maps the type of an activity to its emblem, its labels and a function that turns the matching
 * sale record into prices and a short text. An unlisted type yields undefined, and terms yields an
 * empty object if the activity lacks the sale record of its kind, so callers have to cope with
 * both.
 */
import type { Component } from 'vue'
import EmblemSeckill from '~icons/fluent-emoji-flat/alarm-clock'
import EmblemGroup from '~icons/fluent-emoji-flat/handshake'
import EmblemBargain from '~icons/fluent-emoji-flat/scissors'
import { groupSize } from '@/domain/promotion/groupBuy/groupSize'
import type { RunningActivity } from '@/domain/shop/product/types'
import type { Id } from '@/store/types'

interface Kind {
  emblem: Component
  /** The label in the row "活动". */
  chip: string
  action: string
  terms: (activity: RunningActivity) => { price?: Id; original?: Id; badge?: string; line?: string }
}

/**
 * Missing or non-numeric figures count as 0, which keeps NaN out of the texts.
 */
const count = (sent?: Id | null) => Number(sent) || 0

/** Keyed by the `type` of an activity. */
export const activityKinds: Record<string, Kind | undefined> = {
  1: {
    emblem: EmblemSeckill,
    chip: '参与秒杀',
    action: '立即秒杀',
    // A null quota gives no badge, whereas a negative one such as -2 is raised to 0 and reads
    // 仅剩0名.
    terms({ storeSeckill: sale }) {
      if (!sale) return {}
      const badge = sale.quota == null ? undefined : `仅剩${Math.max(0, count(sale.quota))}名`
      return { price: sale.price, original: sale.otPrice, badge }
    },
  },
  2: {
    emblem: EmblemBargain,
    chip: '参与砍价',
    action: '查看活动',
    terms: ({ storeBargain: sale }) =>
      sale
        ? {
            price: sale.minPrice,
            original: sale.price,
            line: `已有${count(sale.peopleNum)}人砍价成功`,
          }
        : {},
  },
  3: {
    emblem: EmblemGroup,
    chip: '参与拼团',
    action: '查看活动',
    terms({ storeCombination: sale }) {
      if (!sale) return {}
      const facts = [
        groupSize(sale.people),
        `已有${count(sale.sales) + count(sale.ficti)}人报名`,
        count(sale.quotaShow) && `限购${sale.quotaShow}件`,
      ]
      // The filter drops a quotaShow of 0 or null, so no stray 0 or separator appears.
      return { price: sale.price, original: sale.otPrice, line: facts.filter(Boolean).join(' | ') }
    },
  },
}
