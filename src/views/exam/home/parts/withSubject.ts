import type { PracticeRecord } from '@/domain/exam/practiceRecords'
import { pagePath, type PagePath } from '@/platform/pages'

/** If the record names no subject, the page lets the learner choose one. */
export const withSubject = (path: PagePath, { subjectId, subjectName }: PracticeRecord) =>
  pagePath(path, { curSubjectId: subjectId ?? 'null', curSubjectName: subjectName ?? 'null' })
