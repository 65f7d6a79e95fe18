import { computed, reactive, ref, watch } from 'vue'
import { openSavedCourses } from '@/components/frame/openSavedCourses'
import { loadable } from '@/request/load/loadable'
import { usePagedList } from '@/request/load/usePagedList'
import { isSilent } from '@/request/road/cutOff'
import { isPackage } from '@/domain/course/courseRules'
import { offlinePlayerPage } from '@/domain/download/offlinePages'
import { isSaved } from '@/domain/download/savedVideos'
import { toast } from '@/platform/feedback'
import { definePageModule, navigateTo, pagePath, topPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { downPage, loadPage, savedRows, type CacheRow } from './cacheRows'
import { deleteCourses } from './deleteCourses'

export const downloadPageModule = definePageModule('downloadPageModule', (page) => {
  const { query, bar } = page
  /** The offline list, which sends no requests. */
  const noNet = query.noNet === '1' || !navigator.onLine
  /** If the school does not answer, its last answer counts. */
  const answered = loadable(loadPage, {
    read: ({ rows }) => rows,
    tells: false,
    about: () => [useRootStore().uid],
  })
  async function askSchool() {
    await answered.load()
    const rows = answered.content ?? savedRows()
    return { rows, total: rows.length }
  }
  const list = usePagedList<CacheRow>(noNet ? downPage : askSchool, { size: 5 })
  // Show these at once. The school's answer replaces them if it comes.
  if (!noNet) list.rows = savedRows()
  const { alone } = oneAtATime()
  const isEditing = ref(false)
  /** Holds ids, not positions, because a download that finishes meanwhile reloads the list. */
  const selected = reactive(new Set<Id>())
  /** What the school's answer has replaced, such as a course by its package, is selected no longer. */
  const chosen = computed(() => list.rows.filter(({ courseId }) => selected.has(courseId)))

  watch(isEditing, (edits) => {
    bar.button = edits ? '取消' : '编辑'
    selected.clear()
  })

  const toDetails = alone(async (row: CacheRow) => {
    const { courseId, mealId, learnProcess } = row
    const isAlone = noNet || (await underMask('加载中', isSilent, { after: 300 }))
    if (topPage() !== page) return undefined
    if (isAlone)
      // The offline list shows a package's lessons under the courses they belong to.
      return isPackage(row)
        ? openSavedCourses()
        : navigateTo(pagePath(offlinePlayerPage, { id: courseId }))
    if (!isPackage(row))
      return navigateTo(
        pagePath('/packages/course/views/coursePlay/coursePlay', { id: courseId, mealId }),
      )
    const meal = { courseId, process: learnProcess ?? 0, isComeDownload: 1 }
    return navigateTo(pagePath('/packages/me/views/myCourse/mealInfo/mealInfo', meal))
  })

  /** Shows what was saved, watched or deleted on the phone, even if the school does not answer. */
  function showChanges() {
    answered.clear()
    return list.restart()
  }

  async function deleteData() {
    if (chosen.value.length === 0) return toast('没有选中的课程')
    const isAllGone = await underMask('删除中', () => deleteCourses(chosen.value, list.rows, noNet))
    if (!isAllGone) toast('删除失败')
    isEditing.value = false
    list.rows = list.rows.filter(({ records }) => records.some(isSaved))
    await showChanges()
  }

  return {
    noNet,
    list,
    isEditing,
    selected,
    chosen,
    toDetails,
    showChanges,
    deleteData,
    switchMode: () => (isEditing.value = !isEditing.value && list.rows.length > 0),
    selectClick: ({ courseId }: CacheRow) => selected.delete(courseId) || selected.add(courseId),
    selectAll: () => list.rows.forEach(({ courseId }) => selected.add(courseId)),
  }
})
