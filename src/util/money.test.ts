/*
 * Puts each amount through both writers, so a row shows where they differ: 4980 gains cents only
 * as a sum, while "--" passes through both unchanged.
 */
import { expect, test } from 'vitest'
import { priceText, sumText } from './money'

test.each([
  ['57.00', '57', '57.00'],
  [4980, '4980', '4980.00'],
  ['45.8', '45.80', '45.80'],
  [0, '0', '0.00'],
  ['--', '--', '--'],
  [undefined, '', ''],
])('%s is the price "%s" and the sum "%s"', (amount, price, sum) => {
  expect([priceText(amount), sumText(amount)]).toEqual([price, sum])
})
