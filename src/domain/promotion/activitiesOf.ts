import type { ProductDetail } from '@/domain/shop/product/types'
import { useRootStore } from '@/store'

/** The sales that a product takes part in. Where the school sells nothing online, there are none. */
export const activitiesOf = (product?: ProductDetail) =>
  (useRootStore().sells && product?.activityAllH5) || []
