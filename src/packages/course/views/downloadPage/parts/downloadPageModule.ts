import { reactive, ref, watch } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { offlinePlayerPage } from '@/domain/download/offlinePages'
import { toast } from '@/platform/feedback'
import { definePageModule, navigateTo, pagePath } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import type { Id } from '@/store/types'
import { downPage, loadPage, type CacheRow } from './cacheRows'
import { deleteCourses } from './deleteCourses'

export const downloadPageModule = definePageModule('downloadPageModule', ({ query, bar }) => {
  /** The offline list, which asks the service for nothing. */
  const noNet = query.noNet === '1' || !navigator.onLine
  const list = usePagedList<CacheRow>(noNet ? downPage : loadPage, { size: 5 })
  const isEditing = ref(false)
  /** By id, not by position: a download that finishes meanwhile reloads the list. */
  const selected = reactive(new Set<Id>())

  watch(isEditing, (edits) => {
    bar.button = edits ? '取消' : '编辑'
    selected.clear()
  })

  function toDetails({ courseId, courseType, learnProcess }: CacheRow) {
    // The network may have gone since the list was opened. A package's lessons stand in the offline one.
    if (noNet || (courseType != 5 && !navigator.onLine))
      return navigateTo(pagePath(offlinePlayerPage, { id: courseId }))
    if (courseType != 5)
      return navigateTo(pagePath('/packages/course/views/coursePlay/coursePlay', { id: courseId }))
    const meal = { courseId, process: learnProcess ?? 0, isComeDownload: 1 }
    return navigateTo(pagePath('/packages/me/views/myCourse/mealInfo/mealInfo', meal))
  }

  async function deleteData() {
    if (selected.size === 0) return toast('没有选中的课程')
    const chosen = list.rows.filter(({ courseId }) => selected.has(courseId))
    const isAllGone = await underMask('删除中', () => deleteCourses(chosen, noNet))
    if (!isAllGone) toast('删除失败')
    isEditing.value = false
    await list.restart()
  }

  return {
    noNet,
    list,
    isEditing,
    selected,
    toDetails,
    deleteData,
    switchMode: () => (isEditing.value = !isEditing.value && list.rows.length > 0),
    selectClick: ({ courseId }: CacheRow) => selected.delete(courseId) || selected.add(courseId),
    selectAll: () => list.rows.forEach(({ courseId }) => selected.add(courseId)),
  }
})
