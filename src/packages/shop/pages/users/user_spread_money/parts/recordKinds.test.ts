/*
 * Runs the commission records through the real paged list with a mocked service, to show that
 * `recordKind` keeps the ids by which the list recognises repeats.
 */
import { expect, test, vi } from 'vitest'
import { getCommissionInfo } from '@/domain/promoter/calls'
import { recordTypes } from '@/domain/promoter/paths'
import { usePagedList } from '@/request/load/usePagedList'
import { recordKind } from './recordKinds'

vi.mock('@/domain/promoter/calls')

test('A record that a new one has pushed to the next page shows once', async () => {
  const record = (id: number) => ({ id, title: '返佣', updateTime: '09:00', price: 5, type: 1 })
  // Record 3 closes the first page and opens the second, as if a new record had pushed it down.
  // Five rows arrive, but only four are distinct.
  const pages = [[4, 3], [3, 2], [1]]
  vi.mocked(getCommissionInfo).mockImplementation(async ({ page }) => ({
    code: 200,
    data: { list: [{ date: '2027-05-01', list: pages[page - 1]!.map(record) }] },
  }))
  const list = usePagedList(recordKind({ type: recordTypes.commission })!.load, { size: 2 })
  await list.start()
  await list.next()
  await list.next()
  expect(list.rows).toHaveLength(4)
})
