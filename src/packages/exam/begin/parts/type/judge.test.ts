/*
 * Pins down how answers are judged, scored and coloured, and how choices and blanks are turned
 * into one comma-separated string and back. Most tests are tables whose rows end with the expected
 * values.
 */
import { expect, test } from 'vitest'
import type { QuestionInfo } from '@/domain/answering/types'
import {
  blankTexts,
  choiceAfter,
  joinedBlanks,
  judgeChoices,
  judgeExact,
  judgeWritten,
} from './judge'

/**
 * The letters are out of order and the score is a string, so the choice tests also cover sorting
 * and conversion to a number.
 */
const key = { correct: 'D,A,C', score: '4', lessScore: 1 }

// Two right letters at 1 mark each earn 2. At 2 marks each they would earn 4, but the question's 3
// is the limit. Three at 0.1 must give exactly 0.3, which plain floating-point multiplication
// misses.
test.each([
  ['C', {}, ['C', 2, 1, 'orange']],
  ['CA', {}, ['A,C', 2, 2, 'orange']],
  ['DCA', {}, ['A,C,D', 1, 4, 'green']],
  ['ABCD', {}, ['A,B,C,D', 3, 0, 'red']],
  ['', {}, ['', 0, 0, '']],
  ['AC', { lessScore: 0 }, ['A,C', 3, 0, 'red']],
  ['AC', { lessScore: 2, score: 3 }, ['A,C', 2, 3, 'orange']],
  ['ACD', { correct: 'A,B,C,D', lessScore: 0.1 }, ['A,C,D', 2, 0.3, 'orange']],
])('the choice "%s" with %o', (letters, other, expected) => {
  // `Object.values` follows the order of the keys in the judged object: answer, result, score,
  // colour class.
  expect(Object.values(judgeChoices([...letters], { ...key, ...other }, false))).toEqual(expected)
})

test.each([
  ['A', 'D', ['A', 'D']],
  ['A,D', 'A', ['D']],
  // The school has removed E.
  ['A,E', 'C', ['A', 'C']],
])('the choice "%s" after a tap on %s', (userAnswer, tapped, letters) => {
  const questionItemObjects = [...'ABCD'].map((prefix) => ({ prefix, content: '' }))
  expect(choiceAfter(tapped, { userAnswer, questionItemObjects })).toEqual(letters)
})

// Hiding the verdict changes only the colour: the wrong "X,y" still has result 3, but shows blue.
test.each([
  ['x,y', false, [1, 4, 'green']],
  ['y,x', false, [3, 0, 'red']],
  ['X,y', true, [3, 0, 'blue']],
  ['', true, [0, 0, '']],
])('the blanks "%s", verdict hidden: %s', (text, isHidden, expected) => {
  const judged = judgeExact(text, { correct: 'x,y', score: 4 }, isHidden)
  expect(Object.values(judged)).toEqual([text, ...expected])
})

test.each([
  ["it's", 'it’s', 1],
  ['“1”', '"1"', 1],
  ['its', 'it’s', 3],
  ['its', undefined, 3],
])('the text %s for the key %s', (text, correct, result) => {
  const key = { correct, score: 4 } as QuestionInfo
  expect(judgeExact(text, key, false)).toMatchObject({ userAnswer: text, userResult: result })
})

test.each([
  ['', []],
  ['预防', ['预防']],
  [',防消', ['', '防消']],
  ['预防,a,b', ['预防', 'a,b']],
])('two blanks that were answered "%s"', (joined, texts) => {
  // "预防,a,b" has three parts for two blanks, so the last blank gets "a,b". Joining must restore
  // the same string.
  expect(blankTexts(joined, 2)).toEqual(texts)
  expect(joinedBlanks(texts)).toBe(joined)
})

test('two blanks that are empty again hold no answer', () => {
  expect(joinedBlanks(['', ''])).toBe('')
})

// An own score of 12 is cut to the full 10, and text that is no number counts as 0.
test.each([
  ['答', '12', [1, 10]],
  ['答', '4', [2, 4]],
  ['答', '-1', [2, -1]],
  ['答', '四分', [2, 0]],
  ['', '10', [0, 0]],
])('the text "%s" with the own score %s', (text, ownScore, expected) => {
  const { userResult, userScore } = judgeWritten(text, ownScore, { correct: '', score: 10 }, false)
  expect([userResult, userScore]).toEqual(expected)
})
