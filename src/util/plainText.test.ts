/*
 * Signs go only from the end of a search: the closing bracket stays, and so does the blank between
 * two words.
 */
import { expect, test } from 'vitest'
import { searchWord } from './plainText'

test.each([
  ['消防工程师。', '消防工程师'],
  ['消防，', '消防'],
  [' 一级 建造师 ', '一级 建造师'],
  ['ji\u2006suan', 'jisuan'],
  ['会计（上）', '会计（上）'],
])('A search for "%s" looks for "%s"', (typed, word) => {
  expect(searchWord(typed)).toBe(word)
})
