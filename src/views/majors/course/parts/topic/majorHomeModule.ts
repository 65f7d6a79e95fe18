import { computed, ref } from 'vue'
import type { CourseRow, NewsItem, Teacher } from '@/components/cards/types'
import { definePageModule } from '@/platform/pages'
import { filled } from '@/request/filled'
import { nextExam, type ExamDate } from '@/request/majorContent'
import { useRootStore } from '@/store'
import { hideLoadingCustom } from '@/store/loader'
import type { Id } from '@/store/types'
import * as api from '../topicApi'
import { topicCourses } from './topicCourses'
import type { ClassPlan, PlanLine } from './topicTypes'

const quiet = { noLoading: true }

/** Everything on the designed page of a major. */
export const majorHomeModule = definePageModule('majorHomeModule', () => {
  const store = useRootStore()
  const { getCourseList, ...courses } = topicCourses()
  const [productList, fillTrials, clearTrials] = filled<CourseRow[]>([])
  const [courseClass, fillPlans, clearPlans] = filled<ClassPlan[]>([])
  const [newList, fillNews, clearNews] = filled<NewsItem[]>([])
  const [timeAxis, fillExam, clearExam] = filled<ExamDate>({})
  const [teacherList, fillTeachers, clearTeachers] = filled<Teacher[]>([])
  const phase = ref<'loading' | 'filled' | 'failed'>('loading')

  /** The plan that the learner has tapped since the plans were loaded. */
  const mtcId = ref<Id>()
  const selectTeacher = ref(0)

  const classCourseList = ref<PlanLine>()
  const nowSelectClassCourseId = ref<Id>()

  async function loadClass(topicId: Id) {
    await fillPlans(api.getPlans({ topicId }), ({ data }) => {
      mtcId.value = undefined
      return data ?? []
    })
  }

  async function getNews() {
    const asked = { pageNum: 1, pageSize: 8, majorId: store.curMajorId }
    await fillNews(api.getNews(asked), ({ rows }) => rows ?? [])
  }

  async function getTimeAxis() {
    await fillExam(api.getTimeAxis({ majorId: store.curMajorId }, quiet), nextExam)
  }

  async function getTopTeacher() {
    const asked = { majorId: store.curMajorId, pageSize: 5 }
    await fillTeachers(api.getTopTeacher(asked, quiet), ({ data }) => data ?? [])
  }

  async function list() {
    const majorId = store.curMajorId
    const settle = (outcome: typeof phase.value) => {
      if (majorId == store.curMajorId) phase.value = outcome
    }
    const topics = api.getTopics({ majorId })
    const { code, data } = await fillTrials(topics, (answer) => answer.data?.[0]?.productList ?? [])
    const topic = code === 200 && data?.[0]
    if (!topic) return phase.value === 'loading' && settle('failed')
    if (majorId != store.curMajorId) return

    const plans = loadClass(topic.topicId)
    void getNews()
    void getCourseList()
    void getTimeAxis()
    void getTopTeacher()
    await plans
    settle('filled')
  }

  return {
    ...courses,
    getCourseList,
    phase,
    productList,
    courseClass,
    /** The plan on show: the chips mark it, and its lines are the ones to sign up for. */
    nowCourseClass: computed(
      () => courseClass.value.find((plan) => plan.mtcId == mtcId.value) ?? courseClass.value[0],
    ),
    mtcId,
    newList,
    timeAxis,
    teacherList,
    selectTeacher,
    /** A shorter list may have come since the choice. */
    nowTeacher: computed(() => teacherList.value[selectTeacher.value] ?? teacherList.value[0]),
    classCourseList,
    nowSelectClassCourseId,

    getBg() {
      void list()
      hideLoadingCustom()
    },
    /** Another major was chosen: nothing that is shown belongs to it. */
    forget() {
      phase.value = 'loading'
      for (const clear of [clearTrials, clearPlans, clearNews, clearExam, clearTeachers]) clear()
    },
  }
})
