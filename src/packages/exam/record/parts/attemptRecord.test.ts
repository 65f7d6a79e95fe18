/*
 * Checks, type by type, how a record with little more than an id, a paper and a type is labelled,
 * counted and reopened. Types 6 and 9 have no entry in `titleList`, so their label is undefined.
 */
import { expect, test } from 'vitest'
import { answeringQuery, mayGoOn, questionCount, typeLabel } from './attemptRecord'

const asPaper = { examType: 'test', paperKnowId: 5, answerId: 9 }

test.each([
  [1, '章节练习', 0, true, { examType: 'chapter', knowledgeId: 5, answerId: 9 }],
  [2, '模拟试题', 0, true, asPaper],
  [6, undefined, 0, true, { examType: 'chapterTrue', knowledgeId: 5, answerId: 9 }],
  [7, '预约考试', 0, false, asPaper],
  [8, '每日一练', 5, false, asPaper],
  [9, undefined, 0, false, asPaper],
])('a bare record of type %i', (paperType, ...expected) => {
  const record = { id: 9, paperId: 5, paperType }
  const shown = [typeLabel(record), questionCount(record), mayGoOn(record)]
  expect([...shown, answeringQuery(record, 9)]).toEqual(expected)
})
