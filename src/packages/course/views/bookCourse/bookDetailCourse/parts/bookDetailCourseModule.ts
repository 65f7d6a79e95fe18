/*
 * Loads the course that the page's address names. The user's id is read at each load, not once at
 * the start.
 */
import { loadData } from '@/domain/course/courseApi'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'

export const bookDetailCourseModule = definePageModule('bookDetailCourseModule', ({ query }) => ({
  courseInfo: loadable(() => loadData({ courseId: query.id, userId: useRootStore().uid }, silent)),
}))
