/*
 * Checks that amounts are calculated in decimal: 1.005 times 100 gives 100.5, where binary numbers
 * give 100.49999999999999.
 */
import { expect, test } from 'vitest'
import { $h } from './decimal'

test.each([
  ['Add', 0.1, '0.2', 0.3],
  ['Add', '128.00', undefined, 128],
  ['Sub', '1.1', 0.9, 0.2],
  ['Mul', '19.9', 3, 59.7],
  ['Mul', 1.005, 100, 100.5],
  ['Div', 0.3, 0.1, 3],
  ['Div', 1, 0, NaN],
  ['Add', '12元', 1, NaN],
] as const)('%s %s and %s', (operation, a, b, result) => {
  expect($h[operation](a, b)).toBe(result)
})
