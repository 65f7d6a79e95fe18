import { computed, ref } from 'vue'
import type { NewsItem, Teacher } from '@/components/cards/types'
import { definePageModule } from '@/platform/pages'
import { filled } from '@/request/filled'
import { nextExam, type ExamDate } from '@/request/majorContent'
import { useRootStore } from '@/store'
import { hideLoadingCustom } from '@/store/loader'
import { facedList } from '../facedList'
import * as api from '../topicApi'
import { topicCourses } from './topicCourses'
import { topicPlans } from './topicPlans'
import type { MajorTopic } from './topicTypes'

const quiet = { noLoading: true }

/** Everything on the designed page of a major. */
export const majorHomeModule = definePageModule('majorHomeModule', () => {
  const store = useRootStore()
  const topics = facedList<MajorTopic>()
  const plans = topicPlans()
  const courses = topicCourses()
  const [newList, fillNews, clearNews] = filled<NewsItem[]>([])
  const [timeAxis, fillExam, clearExam] = filled<ExamDate>({})
  const [teacherList, fillTeachers, clearTeachers] = filled<Teacher[]>([])
  const selectTeacher = ref(0)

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
    const { code, data } = await topics.load(api.getTopics({ majorId }), (answer) => answer.data)
    const topic = data?.[0]
    if (code !== 200 || !topic || majorId != store.curMajorId) return
    void plans.loadClass(topic.topicId)
    void getNews()
    void courses.getCourseList()
    void getTimeAxis()
    void getTopTeacher()
  }

  return {
    ...plans,
    ...courses,
    face: topics.face,
    productList: computed(() => topics.rows.value[0]?.productList ?? []),
    newList,
    timeAxis,
    teacherList,
    selectTeacher,
    /** A shorter list may have come since the choice. */
    nowTeacher: computed(() => teacherList.value[selectTeacher.value] ?? teacherList.value[0]),

    getBg() {
      void list()
      hideLoadingCustom()
    },
    /** Another major was chosen: nothing that is shown belongs to it. */
    forget() {
      for (const clear of [topics.clear, plans.clearPlans, clearNews, clearExam, clearTeachers])
        clear()
    },
  }
})
