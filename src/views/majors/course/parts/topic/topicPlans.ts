import { computed, ref } from 'vue'
import type { Id } from '@/store/types'
import { facedList } from '../facedList'
import * as api from '../topicApi'
import type { ClassPlan, PlanLine } from './topicTypes'

/** The tutoring plans of a topic, the one on show, and the line of it to sign up for. */
export function topicPlans() {
  const plans = facedList<ClassPlan>()
  /** What the learner has tapped since the plans were loaded. */
  const mtcId = ref<Id>()
  const classCourseList = ref<PlanLine>()
  const nowSelectClassCourseId = ref<Id>()

  return {
    courseClass: plans.rows,
    planFace: plans.face,
    mtcId,
    /** The chips mark this very plan, and its lines are the ones on sale. */
    nowCourseClass: computed(
      () => plans.rows.value.find((plan) => plan.mtcId == mtcId.value) ?? plans.rows.value[0],
    ),
    classCourseList,
    nowSelectClassCourseId,

    async loadClass(topicId: Id) {
      await plans.load(api.getPlans({ topicId }), ({ data }) => {
        mtcId.value = undefined
        return data
      })
    },
    chooseLine(line: PlanLine) {
      classCourseList.value = line
      nowSelectClassCourseId.value = line.productList?.[0]?.courseId
    },
    clearPlans: plans.clear,
  }
}
