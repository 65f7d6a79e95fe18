import type { ProductDetail } from '@/domain/shop/product/types'
import { useRootStore } from '@/store'

/** The activities that sell a product. There are none if the school does not sell online. */
export const activitiesOf = (product?: ProductDetail) =>
  (useRootStore().sells && product?.activityAllH5) || []
