/*
 * Feeds states as texts, numbers and null through `readStates` and compares only the named fields,
 * since a missing `status`, as in the third row, comes out as 0.
 */
import { expect, test } from 'vitest'
import { readStates } from './orderStates'
import type { ShopOrder } from './types'

test.each([
  [
    { paid: '0', status: '0', refundStatus: '0' },
    { paid: false, status: 0, refundStatus: 0 },
  ],
  [
    { paid: 1, status: 2, refundStatus: null },
    { paid: true, status: 2, refundStatus: 0 },
  ],
  [
    { paid: true, type: '1', shippingType: '2' },
    { paid: true, type: 1, shippingType: 2 },
  ],
])('An order with %j reads %j', (written, read) => {
  expect(readStates(written as unknown as ShopOrder)).toMatchObject(read)
})
