/*
 * Pins down how the course rules treat numbers sent as text and values that are missing.
 */
import { expect, test } from 'vitest'
import { isFree, lengthText, listPrice } from './courseRules'

// `Number('')` and `Number(null)` are both 0, so an unknown price has to be ruled out before the
// comparison with 0.
test.each([
  [{ isFreeGet: 1, salePrice: 99 }, true],
  [{ isFreeGet: '1', salePrice: null }, true],
  [{ isFreeGet: 0, salePrice: 0 }, true],
  [{ salePrice: '0.00' }, true],
  [{ isFreeGet: 0, salePrice: 99 }, false],
  // If the service leaves out the price, the course is not free.
  [{ isFreeGet: 0, salePrice: null }, false],
  [{ salePrice: '' }, false],
  [{}, false],
])('%o is free: %s', (row, free) => {
  expect(isFree(row)).toBe(free)
})

test.each([
  [0, 1680, 1680],
  ['0', '1680.00', '1680.00'],
  [1, 1680, undefined],
  // The school has not loaded yet.
  [undefined, 1680, undefined],
  ['', 1680, undefined],
  [0, null, undefined],
])('With isShowPrimaryPrice %o the former price %o shows as %o', (setting, price, shown) => {
  expect(listPrice({ primaryPrice: price }, { isShowPrimaryPrice: setting })).toBe(shown)
})

// The text "0.0" is truthy, so only its numeric value reveals that there is no length.
test.each([
  [12, '12小时'],
  ['7.50', '7.5小时'],
  ['0.0', ''],
  [0, ''],
  [null, ''],
])('A length of %o shows as %o', (hours, shown) => {
  expect(lengthText({ hours })).toBe(shown)
})
