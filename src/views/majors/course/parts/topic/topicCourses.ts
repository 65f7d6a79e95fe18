/*
 * Keeps the chosen course type together with the list loaded for it. The request reads the type
 * when it is sent, so `selectType` has to set it before it loads.
 */
import { ref } from 'vue'
import { loadable } from '@/request/load/loadable'
import type { ListedType } from '@/domain/course/courseLists'
import { useRootStore } from '@/store'
import type { majorOnShow } from '../majorOnShow'
import * as api from '../topicApi'

/**
 * `name` is the number sent as `courseType`; the list starts with 5.
 */
export const courseTypeList: { name: ListedType; title: string }[] = [
  { name: 5, title: '组合班级' },
  { name: 1, title: '基础班级' },
  { name: 2, title: '直播班' },
]

/** The courses of the topic page, by type and subject. */
export function topicCourses(shown: ReturnType<typeof majorOnShow>) {
  const store = useRootStore()
  const type = ref<ListedType>(5)
  // `about` tells what the rows belong to. When type 2 follows type 5, the old rows go at once
  // instead of staying until the answer.
  const newCourseList = loadable(
    () => {
      const majorId = shown.visited?.value
      const asked = { pageNum: 1, pageSize: 8, courseType: type.value, majorId }
      return api.getCourseList(asked, shown.flags)
    },
    { initial: [], read: ({ rows }) => rows, about: () => [store.curSubject.value, type.value] },
  )

  return {
    type,
    newCourseList,
    selectType(chosen: ListedType) {
      type.value = chosen
      return newCourseList.load()
    },
  }
}
