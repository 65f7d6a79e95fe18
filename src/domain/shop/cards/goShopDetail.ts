import { navigateTo } from '@/platform/pages'
import { activityPath } from '../activityPaths'
import { productPath } from '../product/productPaths'
import type { GoodsCard } from '../product/types'

/** Opens the running activity of a product, or else its own page. */
export const goShopDetail = ({ id, activityH5: activity }: Pick<GoodsCard, 'id' | 'activityH5'>) =>
  navigateTo((activity && activityPath(activity)) || productPath(id))
