import { computed, ref } from 'vue'
import type { CourseRow } from '@/components/cards/types'
import { filled } from '@/request/filled'
import type { ListedType } from '@/request/majorContent'
import { useRootStore } from '@/store'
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
  const [rows, fill, clear] = filled<CourseRow[] | undefined>(undefined)
  const failed = ref(false)
  let shown = ''

  const filter = () => `${store.curMajorId}/${store.curSubjectId}/${type.value}`

  async function getCourseList() {
    const asked = filter()
    // Rows stay while they are brought up to date, but not under the name of other ones.
    if (asked !== shown) clear()
    shown = asked
    failed.value = false
    const page = { pageNum: 1, pageSize: 8, courseType: type.value }
    const { code } = await fill(api.getCourseList(page, { noLoading: true }), (answer) => {
      return answer.rows ?? []
    })
    if (asked === shown) failed.value = code !== 200
  }

  return {
    type,
    newCourseList: computed(() => rows.value ?? []),
    courseFace: computed(() => {
      if (rows.value) return rows.value.length > 0 ? 'rows' : 'empty'
      return failed.value ? 'failed' : 'loading'
    }),
    getCourseList,
    selectType(chosen: ListedType) {
      type.value = chosen
      return getCourseList()
    },
  }
}
