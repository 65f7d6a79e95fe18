import { pagePath } from '@/platform/pages'
import type { Id } from '@/store/types'
import type { ActivityLink } from './types'

export const productPath = (id: Id) => pagePath('/packages/shop/pages/goods_details/index', { id })

const activityPage = (name: 'seckill' | 'bargain' | 'combination') =>
  `/packages/shop/pages/activity/goods_${name}_details/index` as const

/** Nothing for a kind of activity that the app does not know. */
export function activityPath({ type, id }: ActivityLink, uid: Id | undefined) {
  switch (type) {
    case '1':
      return pagePath(activityPage('seckill'), { id })
    case '2':
      return pagePath(activityPage('bargain'), { id, startBargainUid: uid ?? '' })
    case '3':
      return pagePath(activityPage('combination'), { id })
    default:
      return undefined
  }
}
