/*
 * Checks under which of the member's courses loadPage lists a lesson that was saved through a
 * package.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { loadPage } from './cacheRows'

const over = { courseId: 5, courseType: 5, isValid: 0 }
const valid = { courseId: 1, isValid: 1 }

test.each([
  ['its package', [{ ...over, isValid: 1 }, valid], 5],
  ['the course that was bought again when the package was over', [over, valid], 1],
  ['the package that is over, if there is nothing else', [over], 5],
])('A saved lesson is listed under %s', async (_name, own, holder) => {
  // The lesson names both package 5 and course 1, so both can hold it and isValid has to decide.
  const saved = { chapterId: 11, chapterName: '', videoId: 'v', courseId: 5, selectCourseId: 1 }
  await startPhone({ userInfo: { userId: 7 }, token: 't', downloadArr: [saved] })
  answerWith(() => ({ code: 200, rows: own, total: own.length }))
  const { rows } = await loadPage()
  // The array also fixes the length: the lesson must not appear under a second row.
  expect(rows).toMatchObject([own.find(({ courseId }) => courseId === holder)])
})
