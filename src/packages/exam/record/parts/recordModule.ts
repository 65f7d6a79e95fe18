/*
 * Lists the learner's attempts at a subject, narrowed by type, and opens them for answering, for
 * analysis or as a report. `goToExam` reuses the id of an open attempt, while a finished one first
 * gets a new attempt through `startAgain`. The other two ways pass through `openEnded`, which
 * holds back exams that are still running.
 */
import { ref } from 'vue'
import { reloadOn } from '@/components/list/reloadOn'
import { usePagedList } from '@/request/load/usePagedList'
import { answeringPath } from '@/domain/answering/answeringPath'
import { getExamHis, type AttemptRecord } from '@/domain/answering/attemptRecords'
import { getPaperInfo } from '@/domain/answering/paper'
import { startAttempt } from '@/domain/answering/startAttempt'
import { attemptOpener } from '@/domain/bank/attemptOpener'
import { ownSubject } from '@/domain/bank/list/ownSubject'
import { toast } from '@/platform/feedback'
import { definePageModule, openOnce, pagePath, type PageAddress } from '@/platform/pages'
import { quiet, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'
import { answeringQuery, chapterMode, isRunningExam } from './attemptRecord'

export const recordModule = definePageModule('recordModule', () => {
  const store = useRootStore()
  const subject = ownSubject()
  const titleType = ref(0)
  const { openAttempt } = attemptOpener(subject)

  const list = usePagedList<AttemptRecord>(({ num, size }) => {
    // Type 0 means all records, so it goes out as null and does not narrow the request.
    const narrowed = { subjectId: subject.id, paperType: titleType.value || null }
    return rowsOf(getExamHis({ ...narrowed, pageNum: num, pageSize: size }, silent))
  })

  // A practice taken elsewhere changes this list, so it refreshes on that event.
  reloadOn('practiceTaken', list.refresh)

  async function startAgain(
    { paperId, paperType, questionNum, filterType, year }: AttemptRecord,
    isWanted: () => boolean,
  ) {
    // The paper is checked before an attempt is started, so a paper that cannot be fetched leaves
    // no new attempt behind. `isWanted` is asked after the wait, as the learner may have moved on
    // by then. In both cases the result is undefined, and the query is built without an
    // `answerId`.
    if (!isGood(await getPaperInfo(paperId, {}, quiet)) || !isWanted()) return undefined
    return startAttempt({
      memberId: store.uid,
      paperId,
      paperType,
      subjectId: subject.id,
      questionNum,
      year,
      examType: 1,
      filterType,
    })
  }

  // A record of type 7 or 9 with `isEnd` 0 gets the message and opens nothing.
  const openEnded = (record: AttemptRecord, address: PageAddress) =>
    isRunningExam(record) ? toast('考试结束后才能查看') : openOnce(address)

  return {
    subject,
    titleType,
    list,

    /** Continues an open attempt, or starts a finished one again. */
    goToExam: (record: AttemptRecord) =>
      openAttempt(async (isWanted) =>
        answeringQuery(record, record.isEnd == 1 ? await startAgain(record, isWanted) : record.id),
      ),
    openAnalysis: (record: AttemptRecord) =>
      openEnded(
        record,
        answeringPath({ ...answeringQuery(record, record.id), lookAnalysis: 'true' }),
      ),
    // The mode is 'chapter' for type 1 and 'chapterTrue' for type 6; other types send an empty
    // text.
    examReport: (record: AttemptRecord) =>
      openEnded(
        record,
        pagePath('/packages/exam/report/report', {
          logId: record.id,
          examType: chapterMode(record) ?? '',
          // The report itself may not contain this.
          isEnd: record.isEnd == 0 ? 0 : undefined,
        }),
      ),
  }
})
