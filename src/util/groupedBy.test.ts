/*
 * Checks that groups follow the order of their first rows, even when their rows lie apart.
 */
import { expect, test } from 'vitest'
import { groupedBy } from './groupedBy'

test('rows of one day are grouped, wherever they appear', () => {
  const [late, other, early] = ['2 21:00', '1 09:00', '2 08:00'].map((time) => ({ time }))
  expect(groupedBy([late!, other!, early!], ({ time }) => time[0])).toEqual([
    ['2', [late, early]],
    ['1', [other]],
  ])
})
