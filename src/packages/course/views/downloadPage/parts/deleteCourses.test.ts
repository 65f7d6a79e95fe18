/*
 * Runs deleteCourses against a phone store filled by startPhone, with the removal of saved files
 * mocked, and then reads from the store which lessons are left. The rows are written by hand, so
 * they can lag behind the store as a list on screen can.
 */
import { expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import type { CacheRow } from './cacheRows'
import { deleteCourses } from './deleteCourses'

vi.mock('@/platform/files/removeSaved')

const lesson = (videoId: string, courseId: number) => ({
  chapterId: videoId,
  chapterName: '',
  videoId,
  courseId,
  selectCourseId: 1,
})

test('A course goes with what was saved since it was listed, but not with its package', async () => {
  const [listed, newer, ofPackage] = [lesson('a', 1), lesson('b', 1), lesson('c', 5)]
  const store = await startPhone({
    userInfo: { userId: 7 },
    downloadArr: [listed, newer, ofPackage],
    downloadIdArr: ['a', 'b', 'c'],
    downloadingArr: [lesson('d', 1), lesson('e', 5)],
  })
  // Lessons b, d and e are in no row, so deleteCourses has to place them through holderOf. Only c
  // and e belong with course 5 and stay.
  const rows = [
    { courseId: 1, records: [listed] },
    { courseId: 5, records: [ofPackage] },
  ] as CacheRow[]
  expect(await deleteCourses([rows[0]!], rows, false)).toBe(true)
  expect(store.downloadIdArr).toEqual(['c'])
  expect(store.downloadingArr.map(({ videoId }) => videoId)).toEqual(['e'])
})

test('An expired package goes without the lessons that somebody else has saved from it', async () => {
  const [own, theirs] = [lesson('a', 5), lesson('b', 1)]
  const store = await startPhone({
    userInfo: { userId: 7 },
    downloadArr: [own, theirs],
    downloadIdArr: ['a', 'b'],
  })
  // Lesson b is listed under course 1. That listing decides before holderOf is asked, so the
  // package's row does not take b along.
  const rows = [
    { courseId: 5, isValid: 0, records: [own] },
    { courseId: 1, records: [theirs] },
  ] as CacheRow[]
  await deleteCourses([rows[0]!], rows, false)
  expect(store.downloadIdArr).toEqual(['b'])
})
