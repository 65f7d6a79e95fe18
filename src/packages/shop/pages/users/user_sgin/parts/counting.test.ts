/*
 * Checks the counter's digits, the Chinese numerals and the restart of the sign-in cycle at their
 * edges.
 */
import { expect, test } from 'vitest'
import { dayAfter, PrefixInteger, Rp } from './counting'

test('The counter fills four boxes, and rolls over', () => {
  // Only the last four digits are kept, so 10000 shows as 0000 and 12345 as 2345.
  const shown = [0, 7, 10000, 12345].map((days) => PrefixInteger(days, 4).join(''))
  expect(shown).toEqual(['0000', '0007', '0000', '2345'])
})

test('The length of the cycle is read digit by digit', () => {
  expect([7, 10].map(Rp)).toEqual(['七', '一零'])
})

test('The day after the last is the first', () => {
  expect([0, 6, 7].map((reached) => dayAfter(reached, 7))).toEqual([1, 7, 1])
})
