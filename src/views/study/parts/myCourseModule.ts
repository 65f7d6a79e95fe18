import { ref, watch } from 'vue'
import { definePageModule } from '@/platform/pages'
import { useRootStore } from '@/store'
import { useOwnCourses } from './courses/useOwnCourses'
import { useStudyData } from './data/useStudyData'

type TopTab = 'courses' | 'data'

export const myCourseModule = definePageModule('myCourseModule', () => {
  const store = useRootStore()
  const topTab = ref<TopTab>('courses')
  const courses = useOwnCourses()
  const data = useStudyData()

  // The tab stays open after a sign-out, and must not show the next member anything of the previous
  // one.
  watch(
    () => String(store.uid),
    () => {
      courses.reset()
      data.reset()
    },
    { flush: 'sync' },
  )

  return {
    topTab,
    courses,
    data,
    reload: () => Promise.all([courses.load(), data.reload()]),
    changeActive(tab: TopTab) {
      topTab.value = tab
      return data.backToReference()
    },
  }
})
