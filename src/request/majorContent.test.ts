/*
 * Checks which path and query `getCourseList` chooses from what the phone has stored. Each case
 * fills the store, answers with no rows and looks at the one recorded call.
 */
import { expect, test } from 'vitest'
import { startPhone } from '../../tests/unit/phone'
import { answerWith } from '../../tests/unit/service'
import { getCourseList } from './majorContent'

const page = { pageNum: 1, pageSize: 8, courseType: 5 } as const
const selfStudy = { isZk: true, zkMajorData: { majorId: 31, specialtyId: 9001 } }

test.each([
  ['of a major', { curMajorId: 11 }, 'list', { majorId: '11' }],
  ['of one of its subjects', { curSubjectId: 1101 }, 'list', { subjectId: '1101' }],
  ['of all its subjects', { curSubjectId: 0 }, 'list', { subjectId: undefined }],
  [
    'of a self-study major',
    selfStudy,
    'zk/list',
    { regionCategoryId: '31', majorId: undefined, userId: '' },
  ],
])('Courses %s', async (_name, stored, path, expected) => {
  // Major 11 is stored in every case, so the self-study case also proves that `majorId` stays out
  // of its query, where 31 goes as `regionCategoryId`.
  await startPhone({ curMajorId: 11, ...stored })
  const calls = answerWith(() => ({ code: 200, rows: [] }))
  await getCourseList(page, { noLoading: true })
  expect(calls.map((call) => call.path)).toEqual([`/api-pro/school/course/${path}`])
  for (const [name, value] of Object.entries(expected)) expect(calls[0]!.query[name]).toBe(value)
})
