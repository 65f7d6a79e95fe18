/*
 * Checks what a chapter node shows for its counts, and how the tree keeps its state while children
 * load or new figures replace the nodes. The loading tests hold back or overlap the requests,
 * because the order of taps and answers decides the outcome.
 */
import { expect, test, vi } from 'vitest'
import { accuracyOf, actionOf, renewed, toggle, type KnowledgeNode } from './knowledgeNode'

const chapter = (): KnowledgeNode => ({ id: 1, knowledgeName: '概述' })

// The last two columns are the accuracy and the action. Accuracy is measured against all
// questions, not the answered ones: 1 right of 8 is 12.5, though only 2 were answered. Continuing
// needs both an answer and an attempt id, and a fully answered chapter is offered again even with
// an id.
test.each([
  [0, 0, 0, null, 0, '做题'],
  [5, 5, 3, null, 60, '重做'],
  [3, 1, 1, 7, 33.33, '继续'],
  [8, 2, 1, null, 12.5, '做题'],
  [8, 0, 0, 7, 0, '做题'],
  // The chapter has lost a question.
  [20, 21, 21, 7, 100, '重做'],
  // The same counts as texts.
  ['0', '0', '0', 7, 0, '做题'],
  ['5', '5', '3', 7, 60, '重做'],
])('of %s questions %s answered, %s right, attempt %s', (...given) => {
  const [questionNum, answerNum, rightNum, answerId, ...shown] = given
  const node = { ...chapter(), questionNum, answerNum, rightNum, answerId }
  expect([accuracyOf(node), actionOf(node)]).toEqual(shown)
})

test('the tree asks for children until the service answers, even with none', async () => {
  const node = chapter()
  const ask = vi.fn<() => Promise<KnowledgeNode[] | undefined>>()
  // The first request fails, yet the node opens. The second tap only closes it, and the third asks
  // again, which makes two requests for three taps.
  ask.mockResolvedValueOnce(undefined).mockResolvedValue([])
  const states = []
  for (let tap = 0; tap < 3; tap++) {
    await toggle(node, ask)
    states.push(node.open)
  }
  expect(states).toEqual([true, false, true])
  expect(ask).toHaveBeenCalledTimes(2)
})

test('a second tap while the children load does not close the node', async () => {
  const node = chapter()
  await Promise.all([1, 2].map(() => toggle(node, async () => [chapter()])))
  expect(node.open).toBe(true)
})

test('new figures leave an open node open, and its late children still appear', async () => {
  const [open, folded, opening]: KnowledgeNode[] = [
    { ...chapter(), open: true, knows: [] },
    { ...chapter(), id: 2, knows: [] },
    { ...chapter(), id: 3 },
  ]
  let arrive = (_children: KnowledgeNode[]) => {}
  // This request starts on the old node and ends only after `renewed` has built the new ones, so
  // its children must still reach the replacement.
  const late = toggle(opening!, () => new Promise((resolve) => (arrive = resolve)))
  const fresh = [1, 2, 3].map((id) => ({ ...chapter(), id, answerNum: 5 }))
  const nodes = renewed(fresh, [open!, folded!, opening!])
  arrive([chapter()])
  await late
  expect(nodes.map((node) => [node.answerNum, !!node.open, !!node.knows])).toEqual([
    [5, true, true],
    [5, false, false],
    [5, true, true],
  ])
})
