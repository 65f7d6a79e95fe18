/*
 * Pages through the goods a member can share, filtered by a category and a major. The page stores
 * positions in `chosen`, and the getters turn them into ids at the time of each request.
 */
import { computed, ref, watch } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import type { CourseRow } from '@/domain/course/types'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'

const loadData = memberCall<never, CourseRow>('/api2/course/shareGoodsList')

export const shareProductModule = definePageModule('shareProductModule', (page) => {
  const store = useRootStore()
  /** Positions in the school's dictionary, which may load after the page and may be empty. */
  const chosen = ref({ category: 0, major: 0 })
  const category = computed(() => store.majorDicts[chosen.value.category])
  const industryId = () => category.value?.value ?? ''
  // A missing category, or one without majors, gives an empty id instead of an error.
  const majorId = () => category.value?.children?.[chosen.value.major]?.value ?? ''

  const list = usePagedList(({ num, size }) =>
    rowsOf(
      loadData(
        { industryId: industryId(), majorId: majorId(), pageNum: num, pageSize: size },
        silent,
      ),
    ),
  )
  // Watches the ids and not the positions, because a dictionary that loads late changes the ids
  // while `chosen` stays at 0 and 0.
  watch([industryId, majorId], () => {
    page.scroller?.scrollTo(0, 0)
    return list.restart({ clear: true })
  })

  return { chosen, category, list }
})
