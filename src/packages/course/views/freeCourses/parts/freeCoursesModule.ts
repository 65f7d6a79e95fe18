/*
 * Lists the free courses of the current major and lets the member claim them. A successful claim
 * is noted in the loaded row itself, so the list shows it without another request, and
 * `showsSuccess` is set for the page.
 */
import { ref } from 'vue'
import { useClaim } from '@/domain/course/claimCourse'
import { listOfMajor } from '@/domain/course/courseLists'
import type { CourseRow } from '@/domain/course/types'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

export interface FreeCourseRow extends CourseRow {
  majorName?: string | null
  /** 1 if the member has claimed it. */
  freeGetStatus?: Id | null
}

export const freeCoursesModule = definePageModule('freeCoursesModule', () => {
  const store = useRootStore()
  const showsSuccess = ref(false)

  const freeCourses = loadable(
    () => {
      const asked = { userId: store.uid, majorId: store.curMajorId }
      // This is the only request for the list, so it shows 100 courses at most.
      return listOfMajor({ ...asked, courseType: '1', pageSize: 100, isFreeGet: '1' }, silent)
    },
    {
      read: ({ rows }): FreeCourseRow[] => rows ?? [],
      about: () => [store.curMajorId, store.zkMajorData.majorId],
    },
  )

  const { claiming, claimCourse } = useClaim('freeCourses', {
    claimed(claimedId) {
      // The comparison is loose because an id may be a number in one place and a string in
      // another. If the row is no longer in the list, only the success is shown.
      const course = freeCourses.content?.find(({ courseId }) => courseId == claimedId)
      if (course) course.freeGetStatus = 1
      showsSuccess.value = true
    },
  })
  // A row that is already claimed sends nothing, whether its status is 1 or "1".
  const getFree = (course: FreeCourseRow) =>
    course.freeGetStatus == 1 ? undefined : claimCourse(course.courseId)

  return { freeCourses, showsSuccess, claiming, getFree }
})
