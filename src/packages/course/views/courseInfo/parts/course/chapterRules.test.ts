import { expect, test } from 'vitest'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { automaticStart, getLiveCourse, resumeAt } from './chapterRules'

const node = (chapterId: number, more: Partial<Chapter> = {}) => ({
  chapterId,
  chapterName: '',
  ...more,
})
const tree = [node(10, { childrens: [node(1), node(2, { isAudition: 1 })] }), node(3), node(4)]
const logs = (...ids: number[]) => ids.map((moduleId) => ({ moduleId }) as VideoLog)
const wish = { moduleId: '4', replay: '0', playTime: '45' }

test.each([
  ['a guest with the first audition', {}, [2, undefined]],
  ['a guest with the linked chapter', { wish }, [4, 45]],
  ['a member with the chapter watched last', { logs: logs(3, 1) }, [3, undefined]],
  ['a member with the link’s chapter by its record', { logs: logs(3, 4), wish }, [4, undefined]],
  ['a new member with the first chapter', { logs: [], wish: { moduleId: '4' } }, [1, undefined]],
  ['beside a live with an audition', { logs: logs(3), isOnAir: true }, [2, undefined]],
  ['beside a live without the link', { wish: { moduleId: '4' }, isOnAir: true }, [2, undefined]],
])('The page starts %s', (_, known, expected) => {
  const start = automaticStart(tree, known)
  expect([start?.chapter.chapterId, start?.seconds]).toEqual(expected)
})

test.each([
  [600, 600, 598],
  [599, 600, 599],
  [1, 1, 0],
])('Second %i of %i resumes at %i', (playTime, totalTime, second) => {
  expect(resumeAt({ playTime, totalTime } as VideoLog)).toBe(second)
})

test('A live that is over is not announced, inside a folder either', () => {
  const childrens = [node(1, { type: 3, liveStatus: 2 }), node(2, { type: 3, liveStatus: 3 })]
  expect(getLiveCourse([node(10, { childrens })])?.chapterId).toBe(1)
})
