/*
 * Checks that ids match whether they are text or numbers, as with '2' and 2, and that topics and
 * children keep the order of the input. Item 5 lies below item 4, itself a child, and is dropped.
 */
import { expect, test } from 'vitest'
import { guideTree } from './guideTree'

test('Items stand one level below their topic, and no deeper', () => {
  const item = (name: string, itemId: number, parentId: number | string) => ({
    name,
    itemId,
    parentId,
  })
  const topics = guideTree([
    item('社保要求', 4, '2'),
    item('报考条件', 2, 0),
    item('例外', 5, 4),
    item('学历要求', 3, 2),
    item('报名流程', 6, '0'),
  ])
  const names = topics.map(({ name, children }) => [name, ...children.map((child) => child.name)])
  expect(names).toEqual([['报考条件', '社保要求', '学历要求'], ['报名流程']])
})
