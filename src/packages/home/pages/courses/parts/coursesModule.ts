import { ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { getCourseList, type ListedType } from '@/domain/course/courseLists'
import { rowsOf } from '@/request/load/rowsOf'
import type { CourseRow } from '@/domain/course/types'

const packages = 5

export const coursesModule = definePageModule('coursesModule', (page) => {
  const { industryId, year } = page.query
  const type = ref((Number(page.query.type) || packages) as ListedType)

  const list = usePagedList<CourseRow>(
    ({ num, size }) => {
      const asked = { pageNum: num, pageSize: size, courseType: type.value, industryId, year }
      return rowsOf(getCourseList(asked, silent))
    },
    { size: 5 },
  )

  return {
    type,
    /** Set when the page was opened for one year of an industry, instead of the learner's major. */
    industryId,
    list,

    selectType(chosen: ListedType) {
      type.value = chosen
      page.scroller?.scrollTo(0, 0)
      return list.restart({ clear: true })
    },
  }
})
