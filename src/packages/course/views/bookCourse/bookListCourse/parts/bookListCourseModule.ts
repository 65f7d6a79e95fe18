import { listOfMajor } from '@/domain/course/courseLists'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'

const books = 4

export const bookListCourseModule = definePageModule('bookListCourseModule', () => ({
  courseList: loadable(() => listOfMajor({ courseType: books }, silent), {
    read: ({ rows }) => rows,
  }),
}))
