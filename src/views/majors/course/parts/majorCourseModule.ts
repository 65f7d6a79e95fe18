import { computed } from 'vue'
import { definePageModule } from '@/platform/pages'
import { quiet } from '@/request/calls'
import { awaitsRegion } from '@/domain/major/awaitsRegion'
import type { CourseRow } from '@/domain/course/types'
import { useRootStore } from '@/store'
import { facedList } from './facedList'
import type { MajorTopic } from './topic/topicTypes'
import * as api from './topicApi'

const data = <Row>(answer: { data?: Row[] }) => answer.data

/** Finds out whether the major in use has a designed page, and lists its best courses if not. */
export const majorCourseModule = definePageModule('majorCourseModule', () => {
  const store = useRootStore()
  const topics = facedList<MajorTopic>()
  const courses = facedList<CourseRow>()

  /** 0 not known yet, 1 there is a designed page, 2 there is none. */
  const pageIndex = computed(() =>
    topics.face.value === 'rows' ? 1 : topics.face.value === 'empty' ? 2 : 0,
  )

  async function getCourses() {
    if (!awaitsRegion()) await courses.load(api.getCourses({}, quiet), data)
  }

  return {
    pageIndex,
    courseList: courses.rows,
    /** Of the page that is not a designed one. */
    face: computed(() => (pageIndex.value === 2 ? courses : topics).face.value),
    getCourses,

    async loadData() {
      const { code } = await topics.load(api.getTopics({ majorId: store.curMajorId }), data)
      if (code === 200 && pageIndex.value === 2) await getCourses()
    },
    /** Another major was chosen: nothing that is shown belongs to it. */
    forget() {
      topics.clear()
      courses.clear()
    },
  }
})
