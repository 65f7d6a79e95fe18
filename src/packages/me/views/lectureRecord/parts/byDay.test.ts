/*
 * Checks that rows group by the date in createTime, even when a row of another day stands between
 * them.
 */
import { expect, test } from 'vitest'
import { byDay } from './byDay'

test('rows of one day stand together, wherever they come', () => {
  const [late, other, early] = ['05-02 21:00', '05-01 09:00', '05-02 08:00'].map((time) => ({
    createTime: `2027-${time}:00`,
  }))
  expect(byDay([late!, other!, early!])).toEqual([
    { time: '2027-05-02', children: [late, early] },
    { time: '2027-05-01', children: [other] },
  ])
})
