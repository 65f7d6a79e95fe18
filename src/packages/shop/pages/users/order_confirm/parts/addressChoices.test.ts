/*
 * Checks how many pages addressChoices loads and which address preselected then picks from them.
 */
import { expect, test, vi } from 'vitest'
import { getAddressList, type ShopAddress } from '@/domain/shop/address/calls'
import { addressChoices, preselected } from './addressChoices'

vi.mock('@/domain/shop/address/calls')

/**
 * At 20 rows a page, the 45 addresses come as 20, 20 and 5. Id 27 is on the second page, so 40 are
 * loaded. Id 99 is never found; the short third page ends the search, and the default 3 is used.
 */
const book = Array.from({ length: 45 }, (_, place) => ({ id: place + 1, isDefault: place === 2 }))

test.each([
  ['the default without a named one', 0, 3, 20],
  ['a named one beyond the first page, given as a text', '27', 27, 40],
  ['the default for one that the member does not have', 99, 3, 45],
])('preselects %s', async (_, addressId, found, loaded) => {
  vi.mocked(getAddressList).mockImplementation(async ({ page, limit }) => ({
    code: 200,
    data: { list: book.slice((page - 1) * limit, page * limit) as ShopAddress[] },
  }))
  const { data } = await addressChoices(addressId)
  expect([preselected(data, addressId)?.id, data.length]).toEqual([found, loaded])
})
