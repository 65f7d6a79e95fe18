/*
 * Loads the learner's figures for each subject and tells whether the stored major is the one
 * configured for certificates. That major is read once, at setup, so a later change does not show
 * in `isSpecialtyApply`. The loose comparison lets an id match whether it is text or a number.
 */
import { config } from '@/config'
import { definePageModule } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'

/**
 * One row of the list. Every figure may be missing or null, so whoever shows it needs a fallback.
 */
export interface SubjectReport {
  subjectName: string
  /** The number of practice attempts, and their accuracy in percent. */
  lxCount?: number | null
  lxOk?: number | string | null
  courseOkCount?: number | null
  courseCount?: number | null
  questionOkCount?: number | null
  questionCount?: number | null
  knowOkCount?: number | null
  knowCount?: number | null
}

const getReportList = memberCall<unknown, SubjectReport>('/api-pro/exam/user/getReportList')

export const reportListModule = definePageModule('reportListModule', () => ({
  list: loadable(() => getReportList({}, silent), { read: ({ rows }) => rows }),
  isSpecialtyApply: getStorage('curMajorId') == config.certificateMajorId,
}))
