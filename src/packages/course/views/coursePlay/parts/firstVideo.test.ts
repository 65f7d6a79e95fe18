/*
 * Checks which chapter of a small course tree firstVideo returns for given records and a given
 * wish, and that it returns nothing for a chapter of type 4 or one missing from the tree.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { firstVideo } from './firstVideo'

const node = (chapterId: number, more: Partial<Chapter> = {}): Chapter => ({
  chapterId,
  chapterName: '',
  type: 1,
  ...more,
})
const tree = [
  node(10, { childrens: [node(1), node(2, { isAudition: 1 }), node(3)] }),
  node(4),
  node(5, { type: 4 }),
]
const logs = (...ids: number[]) => ids.map((moduleId) => ({ moduleId }) as VideoLog)
/**
 * The link wins over a record of chapter 3, but loses against an empty list of records, where
 * chapter 1 is expected.
 */
const link = { moduleId: '4' }

test.each([
  ['the chapter watched last', logs(3, 1), {}, 3],
  ['the first chapter of a new course', logs(), link, 1],
  ['an audition when the records are unknown', undefined, {}, 2],
  ['the linked chapter', logs(3), link, 4],
  ['nothing for an article', logs(5), {}, undefined],
  ['nothing for a chapter that is gone', logs(9), {}, undefined],
])('A course opens with %s', (_, records, wish, expected) => {
  expect(firstVideo(tree, records, wish)?.chapterId).toBe(expected)
})
