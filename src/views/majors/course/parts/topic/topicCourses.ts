import { ref } from 'vue'
import type { CourseRow } from '@/components/cards/types'
import type { ListedType } from '@/request/majorContent'
import { useRootStore } from '@/store'
import { facedList } from '../facedList'
import * as api from '../topicApi'

export const courseTypeList: { type: ListedType; name: string }[] = [
  { type: 5, name: '组合班级' },
  { type: 1, name: '基础班级' },
  { type: 2, name: '直播班' },
]

/** The courses of the topic page, by type and subject. */
export function topicCourses() {
  const store = useRootStore()
  const type = ref<ListedType>(5)
  const courses = facedList<CourseRow>()
  let shown = ''

  async function getCourseList() {
    // Courses stay while they are brought up to date, but not under the name of other ones.
    const asked = `${store.curMajorId}/${store.curSubjectId}/${type.value}`
    if (asked !== shown) courses.clear()
    shown = asked
    const page = { pageNum: 1, pageSize: 8, courseType: type.value }
    await courses.load(api.getCourseList(page, { noLoading: true }), ({ rows }) => rows)
  }

  return {
    type,
    newCourseList: courses.rows,
    courseFace: courses.face,
    getCourseList,
    selectType(chosen: ListedType) {
      type.value = chosen
      return getCourseList()
    },
  }
}
