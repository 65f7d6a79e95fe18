/*
 * Checks which of the two list addresses `getCourseList` asks, and with which filters, for
 * different majors, subjects and years. Each case overlays its own state on a stored major 11
 * whose only subject is 1101.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { getCourseList } from './courseLists'

const page = { pageNum: 1, pageSize: 8, courseType: 5 } as const
const year = { industryId: 9, year: 2026 }
const major = { value: 11, label: '', children: [{ value: 1101, label: '' }] }
const majorDicts = [{ code: 'xf', label: '', value: 1, children: [major] }]
/**
 * The two ids differ so that a request sent with `specialtyId` instead of `majorId` would fail.
 */
const selfStudy = { isZk: true, zkMajorData: { majorId: 31, specialtyId: 9001 } }

// Subject 1102 is not among the children of major 11, so no subject is sent. A year replaces major
// and subject, except for self-study, where it is ignored.
test.each([
  ['of a major', { curMajorId: 11 }, 'list', { majorId: '11' }],
  ['of one of its subjects', { curSubjectId: 1101 }, 'list', { subjectId: '1101' }],
  ['of all its subjects', { curSubjectId: 0 }, 'list', { subjectId: undefined }],
  [
    'of a major that has lost the subject',
    { curSubjectId: 1102 },
    'list',
    { subjectId: undefined },
  ],
  [
    'of a self-study major',
    selfStudy,
    'zk/list',
    { regionCategoryId: '31', majorId: undefined, userId: '' },
  ],
  [
    'of a year of an industry',
    { curSubjectId: 1101 },
    'list',
    { industryId: '9', year: '2026', majorId: undefined, subjectId: undefined },
    year,
  ],
  [
    'of a self-study major, whatever the year',
    selfStudy,
    'zk/list',
    { regionCategoryId: '31', industryId: undefined },
    year,
  ],
])('Courses %s', async (_name, stored, path, expected, more?: typeof year) => {
  await startPhone({ curMajorId: 11, majorDicts, ...stored })
  const calls = answerWith(() => ({ code: 200, rows: [] }))
  await getCourseList({ ...page, ...more }, { noLoading: true })
  expect(calls.map((call) => call.path)).toEqual([`/api-pro/school/course/${path}`])
  // An expected undefined means that the parameter must be missing from the query.
  for (const [name, value] of Object.entries(expected)) expect(calls[0]!.query[name]).toBe(value)
})
