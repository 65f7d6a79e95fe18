/*
 * Checks which major a learner ends up with, given a school's dictionary and the claims in order
 * of priority. The table covers the id alone, partly with a link's major inserted by `withLink`.
 * The last test covers the region's data that must come and go with a self-study major.
 */
import { expect, test } from 'vitest'
import { settledMajor, withLink } from './learnersMajor'
import type { MajorCategory } from './types'

/**
 * Makes a category whose children have only an id that matters: `category('xf', 11, 12)` holds the
 * majors 11 and 12.
 */
const category = (code: string, ...ids: number[]): MajorCategory => ({
  code,
  label: code,
  value: code,
  children: ids.map((value) => ({ value, label: '', children: [] })),
})
/**
 * 2026 is a year under "gx", so the first major on offer is 11.
 */
const ordinary = [category('gx', 2026), category('xf', 11, 12), category('zk', 9001, 9002)]
/**
 * Self-study comes first here, so a claim that fails, such as 77, leads to null and not to 9001.
 */
const selfStudy = [category('zk', 9001, 9002), category('jk', 21)]
const specialty = { specialtyId: 9002, majorId: 101002 }
const own = { majorId: 12 }
const ownSpecialty = { majorId: 9002, specialty }

// Each row holds the end of the test's name, the dictionary, the claims and the expected id. An id
// keeps the form of its claim: '12' stays a text although the dictionary has the number.
test.each([
  ['the record before the guest’s choice', ordinary, [{ majorId: '12' }, { majorId: 11 }], '12'],
  ['the guest’s choice where the record names none', ordinary, [{ majorId: null }, own], 12],
  [
    'the guest’s choice where the school has given the record’s up',
    ordinary,
    [{ majorId: 7 }, own],
    12,
  ],
  ['the school’s first where nobody names one', ordinary, [{}, {}], 11],
  [
    'the first there is where the first category is still empty',
    [category('jk'), ...ordinary],
    [{}],
    11,
  ],
  ['no year for a major', ordinary, [{ majorId: 2026 }], 11],
  ['none where self-study learners have to choose', selfStudy, [{ majorId: 77 }], null],
  ['none where all courses go by the year', [category('gx', 2026)], [own], null],
  ['an own major before the dictionary has come', [], [{}, own], 12],
  ['a link’s major before the own one', ordinary, withLink(ordinary, 11, [own]), 11],
  ['the own major before a link’s self-study one', ordinary, withLink(ordinary, 9001, [own]), 12],
  ['a link’s self-study major for who has none', ordinary, withLink(ordinary, 9001, [{}]), 9001],
  ['the own major before a link’s unknown one', ordinary, withLink(ordinary, 77, [own]), 12],
])('A learner has %s', (_name, dictionary, claims, curMajorId) => {
  expect(settledMajor(dictionary, claims)?.curMajorId).toBe(curMajorId)
})

test('A self-study major comes with its region, and an ordinary one leaves none behind', () => {
  expect(settledMajor(ordinary, [ownSpecialty])).toMatchObject({
    isZk: true,
    zkMajorData: specialty,
  })
  // 11 is an ordinary major, so the specialty that is still attached to it has to be dropped.
  const left = { majorId: 11, specialty }
  expect(settledMajor(ordinary, [left])).toMatchObject({ isZk: false, zkMajorData: {} })
  expect(settledMajor([], [{}])).toBeUndefined()
})
