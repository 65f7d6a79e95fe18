import { computed, ref } from 'vue'
import { definePageModule } from '@/platform/pages'
import { quiet } from '@/request/calls'
import { loadable } from '@/request/heldAnswer'
import { nextExam, type ExamDate } from '@/domain/exam/timeAxis'
import type { NewsItem } from '@/domain/news/types'
import type { Teacher } from '@/domain/teacher/types'
import { useRootStore } from '@/store'
import { facedList } from '../facedList'
import * as api from '../topicApi'
import { topicCourses } from './topicCourses'
import { topicPlans } from './topicPlans'
import type { MajorTopic } from './topicTypes'

/** Everything on the designed page of a major. */
export const majorHomeModule = definePageModule('majorHomeModule', () => {
  const store = useRootStore()
  const topics = facedList<MajorTopic>()
  const plans = topicPlans()
  const courses = topicCourses()
  const news = loadable<NewsItem[]>([])
  const exam = loadable<ExamDate>({})
  const teachers = loadable<Teacher[]>([])
  const selectTeacher = ref(0)

  async function getNews() {
    const asked = { pageNum: 1, pageSize: 8, majorId: store.curMajorId }
    await news.load(api.newsList(asked), ({ rows }) => rows ?? [])
  }
  async function getTimeAxis() {
    await exam.load(api.getTimeAxis({ majorId: store.curMajorId }, quiet), nextExam)
  }
  async function getTopTeacher() {
    const asked = { majorId: store.curMajorId, pageSize: 5 }
    await teachers.load(api.getTopTeacher(asked, quiet))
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
    newList: news.content,
    timeAxis: exam.content,
    teacherList: teachers.content,
    selectTeacher,
    /** A shorter list may have come since the choice. */
    nowTeacher: computed(
      () => teachers.content.value[selectTeacher.value] ?? teachers.content.value[0],
    ),

    getBg() {
      void list()
    },
    /** Another major was chosen: nothing that is shown belongs to it. */
    forget() {
      for (const part of [topics, news, exam, teachers]) part.clear()
      plans.clearPlans()
    },
  }
})
