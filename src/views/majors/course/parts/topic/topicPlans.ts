import { computed, ref, watch } from 'vue'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'
import * as api from '../topicApi'
import type { PlanLine } from './topicTypes'

/** The tutoring plans of a topic, the one on show, and the line of it to sign up for. */
export function topicPlans(topicId: () => Id | undefined) {
  const courseClass = loadable(() => api.getPlans({ topicId: topicId() }, silent), { initial: [] })
  /** What the learner has tapped since the plans were loaded. */
  const mtcId = ref<Id>()
  watch(
    () => courseClass.content,
    () => (mtcId.value = undefined),
  )
  const classCourseList = ref<PlanLine>()
  const nowSelectClassCourseId = ref<Id>()

  return {
    courseClass,
    mtcId,
    /** The chips mark this very plan, and its lines are the ones on sale. */
    nowCourseClass: computed(
      () => courseClass.content.find((plan) => plan.mtcId == mtcId.value) ?? courseClass.content[0],
    ),
    classCourseList,
    nowSelectClassCourseId,

    chooseLine(line: PlanLine) {
      classCourseList.value = line
      nowSelectClassCourseId.value = line.productList?.[0]?.courseId
    },
  }
}
