/*
 * Checks which chapter follows the playing video, using one small tree for all cases. Each case
 * starts its own phone store, because the organisation's `auditionType` decides whether free
 * lessons count, and then compares the id that was found.
 */
import { startPhone } from '@tests/unit/phone'
import { expect, test } from 'vitest'
import type { Chapter } from '@/domain/course/chapter'
import { chapterAfter } from './chapterChoice'

const chapter = (chapterId: number, more: Partial<Chapter>) => ({
  chapterId,
  chapterName: '',
  ...more,
})
/**
 * Chapter 4 has no video, so it is passed over: after 'b' comes 3, even with `look`.
 */
const lists = [
  chapter(10, {
    childrens: [
      chapter(1, { videoId: 'a', ccVideoId: '', isAudition: 1 }),
      chapter(2, { videoId: 'b', ccVideoId: 'cc-b' }),
    ],
  }),
  chapter(4, { isAudition: 1 }),
  chapter(3, { videoId: '', ccVideoId: 'cc-c', isAudition: 1, childrens: [] }),
]

test.each([
  { playing: 'a', look: true, next: 2 },
  { playing: 'b', look: true, next: 3 },
  { playing: 'cc-b', look: true, next: 3 },
  { playing: 'cc-c', look: true, next: undefined },
  { playing: '', look: true, next: 1 },
  { playing: 'a', look: false, next: 3 },
  { playing: 'a', look: false, auditionType: 2, next: undefined },
])('The next chapter: %o', async ({ playing, look, auditionType, next }) => {
  const store = await startPhone()
  store.setOrgInfo({ auditionType })
  expect(chapterAfter(playing, lists, look)?.chapterId).toBe(next)
})
