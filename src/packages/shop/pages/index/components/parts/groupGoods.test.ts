/*
 * Checks that groups load in turn and that a refusal of one does not stop the next.
 */
import { expect, test, vi } from 'vitest'
import { until } from '@tests/unit/until'
import { getGroomList } from '@/domain/shop/product/calls'
import { noAnswer } from '@/request/outcome/failure'
import { groupGoods } from './groupGoods'

vi.mock('@/domain/shop/product/calls')

test('groups load one after the other, even after a refused one', async () => {
  vi.mocked(getGroomList).mockImplementation((type) =>
    type === 2 ? Promise.reject(noAnswer) : Promise.resolve({ code: 200, data: { list: [] } }),
  )
  const shelves = groupGoods([1, 2, 3].map((type) => ({ type, name: '' })))
  // Nothing has been awaited yet, so groups 2 and 3 cannot have asked: each waits for the one
  // before.
  expect(getGroomList).toHaveBeenCalledOnce()
  await until(() =>
    expect(shelves.map(({ goods }) => goods.state)).toEqual(['empty', 'failed', 'empty']),
  )
})
