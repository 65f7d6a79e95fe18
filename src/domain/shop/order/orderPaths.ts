/*
 * Builds the paths of the order pages, passing the order number as `order_id`.
 */
import { pagePath } from '@/platform/pages'

export const orderListPath = '/packages/shop/pages/users/order_list/index'

export const orderPath = (orderNo: string, more?: { isReturen: 1 }) =>
  pagePath('/packages/shop/pages/order_details/index', { order_id: orderNo, ...more })
