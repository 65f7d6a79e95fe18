import { computed } from 'vue'
import { awaitsRegion } from '@/domain/major/awaitsRegion'
import { definePageModule } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import { majorOnShow } from './majorOnShow'
import * as api from './topicApi'

/** Finds out whether the shown major has a designed page, and lists its best courses if not. */
export const majorCourseModule = definePageModule('majorCourseModule', (page) => {
  const shown = majorOnShow(page)
  const topics = loadable(() => api.getTopics({ majorId: shown.majorId }, shown.flags), {
    initial: [],
  })
  const courseList = loadable(
    () => api.getCourses({ majorId: shown.visited?.value }, shown.flags),
    { initial: [] },
  )

  /** 0 while unknown, 1 if there is a designed page, 2 if there is none. */
  const pageIndex = computed(() =>
    topics.state === 'filled' ? 1 : topics.state === 'empty' ? 2 : 0,
  )

  return {
    topics,
    pageIndex,
    courseList,

    async loadData() {
      const isAnswered = await topics.load()
      if (isAnswered && pageIndex.value === 2 && (shown.visited || !awaitsRegion()))
        await courseList.load()
    },
    /** Clears everything when another major shows. */
    forget() {
      topics.clear()
      courseList.clear()
    },
  }
})
