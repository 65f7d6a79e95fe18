/*
 * Checks which entry of a list `examToShow` picks: for the self-study major 9001 the first that is
 * not past, otherwise the first of all.
 */
import { expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { examToShow } from './timeAxis'

const past = { overTime: '2027-04-10' }
const today = { overTime: '2027-10-23' }
const ahead = { overTime: '2028-04-15' }
const undated = { year: 2028 }

test.each([
  ['the second of a year once the first is past', 9001, [past, ahead], ahead],
  ['the one of today', 9001, [past, today, ahead], today],
  ['the first while none is ahead', 9001, [undated, past], undated],
  ['the first of an ordinary major, which may be that of a region', 11, [past, ahead], past],
])('Of several exams, learners see %s', async (_name, majorId, exams, shown) => {
  // Noon on 23 October, since month 9 is October: an exam still counts as ahead on its own day.
  vi.setSystemTime(new Date(2027, 9, 23, 12))
  const majorDicts = [
    { code: 'xf', children: [{ value: 11 }] },
    { code: 'zk', children: [{ value: 9001 }] },
  ]
  await startPhone({ majorDicts })
  expect(examToShow(exams, majorId)).toBe(shown)
})
