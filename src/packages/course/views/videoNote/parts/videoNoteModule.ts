/*
 * Pages through the notes on course videos, and gives the explanation the list's restart, so that
 * it can make the list start over.
 */
import { usePagedList } from '@/request/load/usePagedList'
import { useExplanation } from '@/domain/exam/explanation/useExplanation'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'

interface VideoNote {
  userName?: string | null
  content: string
}

const getNotes = memberCall<never, VideoNote>('/api-pro/school/course/video/notes?specialtyId')

export const videoNoteModule = definePageModule('videoNoteModule', ({ query }) => {
  // The list decides which page it needs and how long it is. This only translates both into the
  // request's parameter names.
  const list = usePagedList(({ num, size }) =>
    rowsOf(getNotes({ pageNum: num, pageSize: size }, silent)),
  )
  return { list, explanation: useExplanation(query, list.restart) }
})
