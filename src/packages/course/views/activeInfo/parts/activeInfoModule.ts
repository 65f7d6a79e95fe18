/*
 * Loads one activity by the `id` in the page's address and derives its products and its best
 * discount from the answer. Both are computed, so they follow when the activity loads again.
 */
import { computed } from 'vue'
import type { CourseRow } from '@/domain/course/types'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'

export interface DiscountedCourse extends CourseRow {
  /** Its duration in seconds. */
  totalTimes?: Id | null
  /** The price during the activity, and how many tenths of the regular price that is. */
  discounTsalePrice?: Id | null
  discount: Id
}

interface Activity {
  activityId: Id
  wapIcon?: string | null
  /** When it ends. */
  downTime?: string | null
  productList?: DiscountedCourse[] | null
}

const getActivity = memberCall<Activity>('/api2/activitytopics/info')

export const activeInfoModule = definePageModule('activeInfoModule', ({ query }) => {
  const actives = loadable(() => getActivity({ activityId: query.id }, silent))
  const products = computed(() => actives.content?.productList ?? [])
  const discount = computed(() => {
    // Missing or unreadable discounts become 0 or NaN, and the filter drops both. Of "8", null and
    // "7.5", this leaves 8 and 7.5, so the result is 7.5.
    const all = products.value.map((product) => Number(product.discount)).filter((one) => one > 0)
    // `Math.min` of nothing would be Infinity.
    return all.length ? Math.min(...all) : undefined
  })
  return { actives, products, discount }
})
