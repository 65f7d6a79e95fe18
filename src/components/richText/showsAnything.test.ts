/*
 * Checks that blanks, `&nbsp;` and tags without content count as nothing, while a word, a number
 * or a picture counts.
 */
import { expect, test } from 'vitest'
import { showsAnything } from './showsAnything'

test.each([
  ['<p><br></p>', false],
  ['<p>&nbsp;</p>\n', false],
  [null, false],
  ['<p>答</p>', true],
  ['a<b', true],
  [28 as unknown as string, true],
  ['<p><img src="/a.png"></p>', true],
])('%j shows anything: %s', (html, shows) => {
  expect(showsAnything(html)).toBe(shows)
})
