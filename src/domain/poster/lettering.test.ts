/*
 * Checks how `breakLines` wraps a text and shortens its last line.
 */
import { expect, test } from 'vitest'
import { breakLines } from './lettering'

test.each([
  ['', ['']],
  ['消防设施', ['消防设施']],
  ['消防设施操作员班', ['消防设施', '操作员班']],
  ['消防设施操作员通关班', ['消防设施', '操作员…']],
  ['消防设施操作🔥𠮷班', ['消防设施', '操作🔥…']],
])('"%s" in two lines of four', (text, lines) => {
  // `Array.from` counts 🔥 and 𠮷 as one character each, where `length` would count two.
  expect(breakLines(text, 2, (line) => Array.from(line).length <= 4)).toEqual(lines)
})
