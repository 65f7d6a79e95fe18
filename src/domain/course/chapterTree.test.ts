import { expect, test } from 'vitest'
import { liveOnAir, playableChapters } from './chapterTree'
import type { Chapter } from './chapter'

const node = (chapterId: number, more: Partial<Chapter> = {}): Chapter => ({
  chapterId,
  chapterName: '',
  childrens: null,
  ...more,
})
const folder = (...childrens: Chapter[]) => node(0, { childrens, videoId: 'never played' })
const onAir = (id: number, isAudition = 1) => node(id, { type: 3, liveStatus: '1', isAudition })
const isAudition = (chapter: Chapter) => chapter.isAudition == 1

test('Videos of either service follow each other across folders, as far as they may be watched', () => {
  const tree = [
    folder(node(1, { videoId: 'a', isAudition: 1 }), node(2, { videoId: 'b' })),
    node(3, { isAudition: 1, childrens: [] }),
    node(4, { videoId: '', ccVideoId: 'c', isAudition: 1, childrens: [] }),
  ]
  expect(playableChapters(tree, isAudition).map(({ chapterId }) => chapterId)).toEqual([1, 4])
})

test.each([
  ['none that may be watched', [onAir(1, 0), folder(onAir(2, 0))], undefined],
  ['the first outside the folders', [folder(onAir(1)), onAir(2), onAir(3), folder(onAir(4))], 2],
  ['the first of the last folder', [folder(onAir(1)), folder(onAir(2), onAir(3)), node(4)], 2],
])('The live on air is %s', (_, tree, id) => {
  expect(liveOnAir(tree, isAudition)?.chapterId).toBe(id)
})
