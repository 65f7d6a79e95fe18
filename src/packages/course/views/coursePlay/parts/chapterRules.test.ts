/*
 * Checks on a small course tree which video a course opens with, at which second, and where a
 * watched video resumes. Each row of the first table holds the records, the wish and the expected
 * pair of chapter id and second.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { firstStart, resumeAt } from './chapterRules'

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
 * The values are text, as in an address, so the expected 345 also shows that the second becomes a
 * number.
 */
const link = { moduleId: '4', replay: '0', playTime: '345' }

test.each([
  ['the chapter watched last', logs(3, 1), {}, [3, undefined]],
  ['the first chapter of a new course', logs(), { moduleId: '4' }, [1, undefined]],
  ['an audition when the records are unknown', undefined, {}, [2, undefined]],
  ['the linked chapter at the linked second', logs(3), link, [4, 345]],
  ['the linked chapter by its own record', logs(3, 4), link, [4, undefined]],
  ['a linked chapter that was finished', logs(3), { ...link, replay: '1' }, [4, undefined]],
  ['nothing for an article', logs(5), {}, [undefined, undefined]],
  ['nothing for a chapter that is gone', logs(9), {}, [undefined, undefined]],
])('A course opens with %s', (_, records, wish, expected) => {
  const start = firstStart(tree, records, wish)
  expect([start?.chapter.chapterId, start?.seconds]).toEqual(expected)
})

// The rewind needs more than 90 percent: at exactly 90, second 300 stays, at 95 it becomes 290,
// and second 6 gives 0 instead of -4.
test.each([
  [95, 300, 290],
  [90, 300, 300],
  [100, 6, 0],
])('At %i percent, second %i resumes at %i', (playProcess, playTime, second) => {
  expect(resumeAt({ playProcess, playTime } as VideoLog)).toBe(second)
})
