/*
 * Joins the plans, courses and promotions with the news, the next exam and the teachers into one
 * page module. `getBg` sets it going: it stores the topic, then starts all loads side by side. The
 * requests read the major when they are sent, so after `forget` the next `getBg` asks for the
 * major that shows by then.
 */
import { computed, ref } from 'vue'
import { nextExam } from '@/domain/exam/nextExam'
import { definePageModule } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'
import { majorOnShow } from '../majorOnShow'
import * as api from '../topicApi'
import { topicCourses } from './topicCourses'
import { topicPlans } from './topicPlans'
import { topicPromotions } from './topicPromotions'

/** Everything on the designed page of a major. */
export const majorHomeModule = definePageModule('majorHomeModule', (page) => {
  const shown = majorOnShow(page)
  // The major is spread last, so it wins over a field of the same name in `asked`.
  const ofMajor = (asked = {}) => ({ ...asked, majorId: shown.majorId })

  const topicId = ref<Id>()
  const plans = topicPlans(topicId)
  const courses = topicCourses(shown)
  const promotions = topicPromotions()
  const newList = loadable(() => api.newsList(ofMajor({ pageNum: 1, pageSize: 8 }), shown.flags), {
    initial: [],
    read: ({ rows }) => rows,
  })
  // Passed as functions, so that the current major is read later and not fixed during setup.
  const timeAxis = nextExam({ majorId: () => shown.majorId, flags: () => shown.flags })
  const teacherList = loadable(() => api.getTopTeacher(ofMajor({ pageSize: 5 }), shown.flags), {
    initial: [],
  })
  const selectTeacher = ref(0)
  // The blocks that are loaded and cleared together. Promotions are not among them, so the shop's
  // offers stay when the major changes.
  const blocks = [plans.courseClass, newList, courses.newCourseList, timeAxis, teacherList]

  return {
    ...plans,
    ...courses,
    ...promotions,
    newList,
    timeAxis,
    teacherList,
    selectTeacher,
    /**
     * Falls back to the first teacher, because the list may have become shorter since the choice.
     */
    nowTeacher: computed(() => teacherList.content[selectTeacher.value] ?? teacherList.content[0]),

    getBg(topic: Id) {
      // Must come before the loads, because the request for plans reads this ref.
      topicId.value = topic
      for (const block of blocks) void block.load()
      void promotions.loadPromotions()
    },
    /** Clears everything when another major shows. */
    forget() {
      for (const block of blocks) block.clear()
    },
  }
})
