/*
 * Checks both texts on either side of the kilobyte and megabyte borders, where rounding down keeps
 * 1048575 at 1023K.
 */
import { expect, test } from 'vitest'
import { sizeText, speedText } from './sizes'

test.each([
  [1023, '1023B', '0K/S'],
  [1024, '1K', '1K/S'],
  [1048575, '1023K', '1023K/S'],
  [1048576, '1M', '1M/S'],
])('%i bytes read as %s, and in a second as %s', (bytes, size, speed) => {
  expect([sizeText(bytes), speedText(bytes)]).toEqual([size, speed])
})
