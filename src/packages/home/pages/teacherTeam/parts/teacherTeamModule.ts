import { usePagedList } from '@/request/load/usePagedList'
import { definePageModule } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { memberCall, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import type { Teacher } from '@/domain/teacher/types'
import { useRootStore } from '@/store'

const getTeacherList = memberCall<unknown, Teacher>('/api-pro/school/teacher/list')

export const teacherTeamModule = definePageModule('teacherTeamModule', ({ query }) => {
  const store = useRootStore()
  /** Shows the teachers of one course, which the course's page has put into the storage. */
  const isOfCourse = query.type == '1'
  const ofMajor = () => {
    const asked = { userId: store.uid, majorId: store.curMajorId }
    return rowsOf(getTeacherList(asked, silent))
  }
  const ofCourse = async () => getStorage<Teacher[]>('moreTeachers') || []
  return {
    isOfCourse,
    /** Both lists arrive all at once. */
    list: usePagedList(isOfCourse ? ofCourse : ofMajor, { size: Infinity }),
  }
})
