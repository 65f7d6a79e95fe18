import type { PracticeRecord } from '@/domain/exam/practiceRecords'
import { pagePath, type PagePath } from '@/platform/pages'

/** The page lets the learner pick a subject where the record names none. */
export const withSubject = (path: PagePath, { subjectId, subjectName }: PracticeRecord) =>
  pagePath(path, { curSubjectId: subjectId ?? 'null', curSubjectName: subjectName ?? 'null' })
