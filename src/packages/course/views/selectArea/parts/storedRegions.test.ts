/*
 * Checks that an empty, cut-off, null, non-array or null-filled stored list gives no regions
 * instead of an error.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { storedRegions } from './storedRegions'

test.each(['', '[{"id":', 'null', '{"id":1}', '[null]'])(
  '%j holds no region',
  async (regionList) => {
    await startPhone({ regionList })
    expect(storedRegions()).toEqual([])
  },
)
