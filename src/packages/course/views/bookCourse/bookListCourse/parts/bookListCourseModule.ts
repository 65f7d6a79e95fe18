/*
 * Lists the book courses of a major and passes the loaded rows to `noteBooks` too. It asks for one
 * page of 100 and does not ask for more.
 */
import { listOfMajor } from '@/domain/course/courseLists'
import { noteBooks } from '@/domain/shop/payment/seenGoods'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'

const books = 4

async function askForBooks() {
  const answer = await listOfMajor({ courseType: books, pageSize: 100 }, silent)
  noteBooks(answer.rows)
  return answer
}

export const bookListCourseModule = definePageModule('bookListCourseModule', () => ({
  courseList: loadable(askForBooks, { read: ({ rows }) => rows }),
}))
