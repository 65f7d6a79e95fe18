/*
 * Checks that only the first entry's link counts, cut at its first question mark, and that
 * unreadable entries give an empty text.
 */
import { expect, test } from 'vitest'
import { fileUrl } from './setRules'

test.each([
  ['[{"link":"http://a.example/b.pdf?t=1?u"},{"link":"x"}]', 'http://a.example/b.pdf'],
  ['[{"link":"https://a.example/b.pdf"', ''],
  ['[]', ''],
  ['[{"link":7}]', ''],
  ['[{}]', ''],
  [null, ''],
])('The entry %s gives the address "%s"', (helpFile, address) => {
  expect(fileUrl({ helpFile })).toBe(address)
})
