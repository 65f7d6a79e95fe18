/*
 * Checks that orders flattened by ordersIn come back from byMonth in the right groups, even across
 * two pages.
 */
import { expect, test } from 'vitest'
import { byMonth, ordersIn } from './months'

const month = (time: string | null, ...ids: string[]) => ({
  time,
  child: ids.map((orderId) => ({ orderId, nickname: '', number: 1, time: '' })),
})

// Both spellings give the key '2027,5', so d joins b and c. The year keeps 2026-05 apart.
test.each(['2027-05', '2027/5'])('A month that continues as %s stays one group', (written) => {
  const first = ordersIn([month('2027-06', 'a'), month('2027-05', 'b', 'c')])
  const second = ordersIn([month(written, 'd'), month('2026-05', 'e')])
  const groups = byMonth([...first, ...second])
  expect(groups.map(({ orders }) => orders.map(({ orderId }) => orderId).join(''))).toEqual([
    'a',
    'bcd',
    'e',
  ])
})

test('An order is the same after another one has changed the count of its month', () => {
  // ordersIn copies only the time of the month, so counts of 3 and 4 give equal rows.
  const [before, after] = [3, 4].map((count) => ordersIn([{ ...month('2027-05', 'a'), count }]))
  expect(before).toEqual(after)
})

test('A month without its time keeps its orders', () => {
  expect(byMonth(ordersIn([month(null, 'a', 'b'), month('2027-05', 'c')]))).toHaveLength(2)
})
