import { computed, ref, type Ref } from 'vue'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'
import * as api from '../topicApi'
import type { PlanLine } from './topicTypes'

/** The tutoring plans of a topic, the one that shows, and its line to sign up for. */
export function topicPlans(topicId: Ref<Id | undefined>) {
  const courseClass = loadable(() => api.getPlans({ topicId: topicId.value }, silent), {
    initial: [],
  })
  /** The plan that the learner has tapped. */
  const mtcId = ref<Id>()
  const classCourseList = ref<PlanLine>()
  const nowSelectClassCourseId = ref<Id>()

  return {
    courseClass,
    mtcId,
    /** The plan that the chips mark, and whose lines are on sale. */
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
