import { ref } from 'vue'
import { quiet } from '@/request/calls'
import type { ListedType } from '@/domain/course/courseLists'
import type { CourseRow } from '@/domain/course/types'
import { useRootStore } from '@/store'
import { facedList } from '../facedList'
import * as api from '../topicApi'

export const courseTypeList: { name: ListedType; title: string }[] = [
  { name: 5, title: '组合班级' },
  { name: 1, title: '基础班级' },
  { name: 2, title: '直播班' },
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
    await courses.load(api.getCourseList(page, quiet), ({ rows }) => rows)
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
