/*
 * Pages through the member's orders, five at a time, for the chosen tab. A change of tab or member
 * starts the list afresh from the top, while the `updateOrderData` event refreshes it.
 */
import { ref, watch } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { getOrderList, unpaid, type CourseOrder } from '@/domain/courseOrder/courseOrder'
import { useAppEvent } from '@/platform/events'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'

const all = -1

export const tabs = [
  { name: all, title: '全部' },
  { name: unpaid, title: '待付款' },
]

export const myOrderModule = definePageModule('myOrderModule', (page) => {
  const store = useRootStore()
  const active = ref(all)

  const list = usePagedList<CourseOrder>(
    async ({ num }) => {
      // A guest gets an empty list without a request.
      if (!store.isLogin) return []
      // The -1 of the first tab exists only here; the service gets no status and so no filter.
      const status = active.value === all ? undefined : active.value
      const asked = { userId: store.uid, pageNum: num, status }
      return rowsOf(getOrderList(asked, silent), ({ data }) => data?.data)
    },
    { size: 5 },
  )

  watch([active, () => store.uid], () => {
    page.scroller?.scrollTo(0, 0)
    void list.restart({ clear: true })
  })
  useAppEvent('updateOrderData', list.refresh)

  return { active, list }
})
