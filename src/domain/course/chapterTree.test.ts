/*
 * Walks through a small tree with `videoAfter`, feeding each result back in as the playing video
 * until nothing follows.
 */
import { expect, test } from 'vitest'
import { videoAfter } from './chapterTree'
import type { Chapter } from './chapter'

const node = (chapterId: number, more: Partial<Chapter> = {}): Chapter => ({
  chapterId,
  chapterName: '',
  childrens: null,
  ...more,
})
const folder = (...childrens: Chapter[]) => node(0, { childrens, videoId: 'never played' })
const isAudition = (chapter: Chapter) => chapter.isAudition == 1

test('Videos of either service follow each other across folders, as far as they may be watched', () => {
  const tree = [
    folder(node(1, { videoId: 'a', isAudition: 1 }), node(2, { videoId: 'b' })),
    node(3, { isAudition: 1, childrens: [] }),
    node(4, { videoId: '', ccVideoId: 'c', isAudition: 1, childrens: [] }),
  ]
  // Rows 1 and 4 remain: 2 fails the audition rule and 3 has no video. Without a playing row,
  // `findIndex` gives -1, so index 0 follows.
  const after = (playing?: Chapter) => videoAfter(tree, (row) => row === playing, isAudition)
  const first = after()
  const second = after(first)
  expect([first, second, after(second)].map((row) => row?.chapterId)).toEqual([1, 4, undefined])
})
