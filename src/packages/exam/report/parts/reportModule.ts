/*
 * Loads the report of one attempt, along with a list of courses, and opens the attempt's questions
 * for review. The `examType` in the address separates chapters from papers: it picks the request
 * for the report and later the mode that `reviewOf` adds to the path.
 */
import { computed } from 'vue'
import { answeringPath, type AnsweringQuery } from '@/domain/answering/answeringPath'
import { getChapterReport, getReport } from '@/domain/answering/report/report'
import { getCourses } from '@/domain/course/courseLists'
import { definePageModule, navigateTo } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'

export const reportModule = definePageModule('reportModule', ({ query }) => {
  const { logId: answerId, examType } = query
  const action = examType === 'chapter' || examType === 'chapterTrue' ? examType : undefined

  // A report without a `paperId` counts as empty, since a review cannot be addressed without that
  // id.
  const info = loadable(() => (action ? getChapterReport : getReport)(answerId, {}, silent), {
    isEmpty: (report) => !report?.paperId,
  })
  const courseList = loadable(() => getCourses({ homePage: 1 }, silent), {
    initial: [],
    tells: false,
  })

  function reviewOf(questions: 'Error' | 'Analysis'): AnsweringQuery {
    // For wrong answers this gives 'paperLookError'. A chapter gets 'knowLookError' instead, with
    // `action` telling which kind of chapter it was.
    if (!action) return { examType: `paperLook${questions}`, lookAnalysis: 'true' }
    const knowledgeId = info.content!.paperId!
    const isReal = action === 'chapterTrue' ? 1 : undefined
    return { examType: `knowLook${questions}`, action, knowledgeId, isReal }
  }

  return {
    info,
    /** The attempt is not handed in yet, so it has no marks and no end time. */
    isOpen: computed(() => (info.content?.isEnd ?? query.isEnd) == 0),
    courseList,
    load() {
      // Without an id there is nothing to request, so `info` is filled with nothing instead. The
      // courses load either way.
      if (answerId) void info.load()
      else info.fill(undefined)
      void courseList.load()
    },
    /** Opens a review of the attempt, with all of it or only the wrong answers. */
    review(questions: 'Error' | 'Analysis') {
      // Call this only once `info` has content. The `!` merely satisfies the type check, and
      // taking the fields from undefined would throw.
      const { paperId, paperName } = info.content!
      const attempt = { answerId, paperKnowId: paperId!, paperName }
      return navigateTo(answeringPath({ ...attempt, ...reviewOf(questions) }))
    },
  }
})
