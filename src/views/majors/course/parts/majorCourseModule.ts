import { computed, ref } from 'vue'
import type { CourseRow } from '@/components/cards/types'
import { definePageModule } from '@/platform/pages'
import { filled } from '@/request/filled'
import { useRootStore } from '@/store'
import { hideLoadingCustom } from '@/store/loader'
import * as api from './topicApi'

const quiet = { noLoading: true }

/** Finds out whether the major in use has a designed page, and lists its best courses if not. */
export const majorCourseModule = definePageModule('majorCourseModule', () => {
  const store = useRootStore()
  /** 0 not known yet, 1 there is a designed page, 2 there is none. */
  const [pageIndex, choosePage, clearPage] = filled<0 | 1 | 2>(0)
  const [courses, fillCourses, clearCourses] = filled<CourseRow[] | undefined>(undefined)
  const running = ref(0)
  const list = ({ data }: { data?: CourseRow[] }) => data ?? []

  async function getCourses() {
    const { orgDeptId, curMajorId: majorId } = store
    await fillCourses(api.getCourses({ orgDeptId, majorId }, quiet), list)
  }
  async function getZkCourses() {
    const { orgDeptId, zkMajorData } = store
    const regionCategoryId = zkMajorData.majorId
    if (!regionCategoryId) return
    await fillCourses(api.getZkCourses({ orgDeptId, regionCategoryId }, quiet), list)
  }

  return {
    pageIndex,
    courseList: computed(() => courses.value ?? []),
    isEmpty: computed(() => courses.value?.length === 0),
    isLoading: computed(() => running.value > 0),
    getCourses,
    getZkCourses,

    async loadData() {
      running.value++
      const topics = api.getTopics({ majorId: store.curMajorId })
      const { code } = await choosePage(topics, ({ data }) => (data?.length ? 1 : 2))
      if (code === 200 && pageIndex.value === 2) await (store.isZk ? getZkCourses : getCourses)()
      hideLoadingCustom()
      running.value--
    },

    /** Another major was chosen: nothing that is shown belongs to it. */
    forget() {
      clearPage()
      clearCourses()
    },
  }
})
