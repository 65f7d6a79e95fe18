import type { ActivityLink, GoodsCard } from './types'

const activityNames: Record<string, string> = { 1: '秒杀', 2: '砍价', 3: '拼团' }

export const activityName = (activity?: Pick<ActivityLink, 'type'> | null) =>
  activityNames[activity?.type ?? '']

/**
 * The chosen options, for a line of goods. The shop calls the only SKU of a product without options
 * "默认".
 */
export const chosenText = (suk?: string | null) => (suk === '默认' ? '' : (suk ?? ''))

/** Real sales plus those that the shop adds. Both may be texts. */
export const soldCount = ({ sales, ficti }: Pick<GoodsCard, 'sales' | 'ficti'>) =>
  Math.trunc(Number(sales ?? 0)) + Math.trunc(Number(ficti ?? 0)) || 0
