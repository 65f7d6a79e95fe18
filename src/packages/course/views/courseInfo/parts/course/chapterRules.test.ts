/*
 * Checks which chapter starts by itself for guests and members, with or without a linked chapter.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { automaticStart } from './chapterRules'

const node = (chapterId: number, more: Partial<Chapter> = {}) => ({
  chapterId,
  chapterName: '',
  ...more,
})
const tree = [node(10, { childrens: [node(1), node(2, { isAudition: 1 })] }), node(3), node(4)]
const logs = (...ids: number[]) => ids.map((moduleId) => ({ moduleId }) as VideoLog)
/**
 * The id is text here but a number in the tree, and the two must still match.
 */
const wish = { moduleId: '4' }

// An empty `logs` still means a member, so the last row does not take the guest's direct way to
// chapter 4 and expects chapter 1.
test.each([
  ['a guest with the first audition', {}, 2],
  ['a guest with the linked chapter', { wish }, 4],
  ['a member with the chapter watched last', { logs: logs(3, 1) }, 3],
  ['a member with the linked chapter', { logs: logs(3, 1), wish }, 4],
  ['a new member with the first chapter', { logs: [], wish }, 1],
])('The page starts %s', (_, known, expected) => {
  expect(automaticStart(tree, known)?.chapterId).toBe(expected)
})
