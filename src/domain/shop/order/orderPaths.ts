import { pagePath } from '@/platform/pages'
import type { Id } from '@/store/types'

export const orderListPath = '/packages/shop/pages/users/order_list/index'

export const orderPath = (orderNo: string, more?: { isReturen: 1 }) =>
  pagePath('/packages/shop/pages/order_details/index', { order_id: orderNo, ...more })

export const groupPath = (pinkId: Id | undefined) =>
  pagePath('/packages/shop/pages/activity/goods_combination_status/index', { id: pinkId })
