/*
 * Checks the row of major chips and the question whether a learner must first choose a major.
 * Small builders make majors, categories and favourites from plain numbers, and each case spreads
 * its changes over `nothingChosen`. The chips are compared by id and in order, since the order is
 * part of the result.
 */
import { describe, expect, test } from 'vitest'
import { offeredFavourites } from '@/store/favourites'
import type { FavorMajor, MajorCategory } from '@/store/types'
import { majorChips, mustChooseMajor, type MajorChoice } from './navMajors'

/**
 * The name follows from the id, so `major(2)` and `favourite(2)` agree in both, and names collide
 * only where a test sets a label itself.
 */
const major = (value: number, label = `专业${value}`) => ({ value, label, children: [] })
const category = (code: string, ...ids: number[]): MajorCategory => ({
  code,
  label: code,
  value: 0,
  children: ids.map((id) => major(id)),
})
const favourite = (value: number, more: Partial<FavorMajor> = {}): FavorMajor => ({
  value,
  label: `专业${value}`,
  majorId: value,
  majorName: `专业${value}`,
  ...more,
})
/**
 * The region is the third entry of `ancestors`. For example, `selfStudy(31, 43)` gets specialtyId
 * 310 and the ancestors '0,1,43,4', so it belongs to region 43.
 */
const selfStudy = (value: number, region: number) =>
  favourite(value, { specialtyId: value * 10, ancestors: `0,1,${region},4` })

/**
 * An empty `majorDicts` also stands for a school that has not answered yet, in which case no
 * favourite is dropped.
 */
const nothingChosen: MajorChoice = {
  majorDicts: [],
  favorMajors: [],
  curMajorId: null,
  isZk: false,
  isHasZk: false,
  zkMajorData: {},
  adress: '',
  userInfo: {},
}
/**
 * Derives `isHasZk` from the categories, so that the two cannot contradict each other in a case.
 */
const school = (...majorDicts: MajorCategory[]) => ({
  majorDicts,
  isHasZk: majorDicts.some(({ code }) => code === 'zk'),
})

/**
 * The limit of ten applies to the other majors, which are added last. In the first case eleven
 * ordinary majors remain, so 11 is cut off. With major 11 in use and 2 as favourite, these two
 * come first and eight others follow, which leaves out 10. The current major may be a string: '3'
 * has to find 3. A self-study major in use needs a `majorId`; with only a `specialtyId` it gets no
 * chip.
 */
const cases: [name: string, choice: Partial<MajorChoice>, chips: number[]][] = [
  [
    'the first ten majors, without self-study majors and years',
    school(
      category('zk', 90),
      category('xf', 1, 2, 3, 4, 5, 6),
      category('gx', 2027),
      category('jk', 7, 8, 9, 10, 11),
    ),
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
  ],
  [
    'the current major first, though it is the last of the school',
    { ...school(category('xf', 1, 2, 3)), curMajorId: '3' },
    [3, 1, 2],
  ],
  [
    'favourites before other majors, none twice',
    {
      ...school(category('xf', 1, 2, 3)),
      favorMajors: [favourite(3), favourite(2)],
      curMajorId: 2,
    },
    [2, 3, 1],
  ],
  [
    'the major in use first, though it is no favourite and the last of the school',
    {
      ...school(category('xf', 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11)),
      favorMajors: [favourite(2)],
      curMajorId: 11,
    },
    [11, 2, 1, 3, 4, 5, 6, 7, 8, 9],
  ],
  [
    'self-study favourites of the chosen region only',
    {
      ...school(category('zk', 90), category('xf', 1)),
      favorMajors: [selfStudy(31, 43), selfStudy(32, 44)],
      adress: { label: '湖南', value: '43' },
    },
    [31, 1],
  ],
  [
    'without a region, the self-study favourites of the first one’s region',
    {
      ...school(category('zk', 90), category('xf', 1)),
      favorMajors: [favourite(1), selfStudy(31, 43), selfStudy(32, 44), selfStudy(33, 43)],
    },
    [1, 31, 33],
  ],
  [
    'the self-study favourites of another region, if none is in the one chosen for the news',
    {
      ...school(category('zk', 90), category('xf', 1)),
      favorMajors: [favourite(1), selfStudy(31, 43)],
      adress: { label: '广东', value: 44 },
    },
    [1, 31],
  ],
  [
    'a self-study favourite picked on the phone, which knows its region itself',
    {
      ...school(category('zk', 90)),
      favorMajors: [favourite(31, { specialtyId: 310, adress: 43 })],
      adress: { label: '湖南', value: 43 },
    },
    [31],
  ],
  [
    'the self-study major in use, though it is no favourite',
    {
      ...school(category('zk', 310), category('xf', 1)),
      isZk: true,
      curMajorId: 310,
      zkMajorData: { specialtyId: 310, majorId: 31, value: 31, label: '汉语言文学' },
    },
    [31, 1],
  ],
  [
    'others only, if nobody knows the region of the self-study major in use',
    {
      ...school(category('zk', 310), category('xf', 1)),
      isZk: true,
      curMajorId: 310,
      zkMajorData: { specialtyId: 310, children: undefined },
    },
    [1],
  ],
]

test.each(cases)('The chips are %s', (_name, choice, chips) => {
  expect(majorChips({ ...nothingChosen, ...choice }).map(({ value }) => value)).toEqual(chips)
})

// Favourite 9 bears the name of major 2 and is added first, so major 2 is skipped although its id
// differs.
test('Of two chips with one name the first stays', () => {
  const choice = {
    ...nothingChosen,
    ...school(category('xf', 1, 2)),
    favorMajors: [favourite(9, { label: '专业2' })],
  }
  expect(majorChips(choice).map(({ value }) => value)).toEqual([9, 1])
})

describe('Favourites', () => {
  // 31 is a self-study major by its own `specialtyId`. 310 has none, and becomes one only when the
  // school lists 310 under 'zk'.
  const favorMajors = [favourite(1), selfStudy(31, 43), favourite(310)]
  test.each([
    ['all stay until the school has answered', [], [1, 31, 310]],
    ['self-study majors go with a school that has none', [category('xf', 1)], [1, 310]],
    ['what has become a self-study major goes', [category('zk', 310)], [1, 31]],
  ])('%s', (_name, majorDicts, left) => {
    const choice = { ...nothingChosen, ...school(...majorDicts), favorMajors }
    expect(offeredFavourites(choice).map(({ value }) => value)).toEqual(left)
  })
})

// Without chips, `isHasZk` alone raises the question, as in the first case. With chips, the
// learner must be in self-study and the first chip must lack a `specialtyId`. The last case has
// such a chip too, but the `specialtyId` in the member's record already settles the choice.
test.each<[name: string, choice: Partial<MajorChoice>, lacks: boolean]>([
  ['a school that has self-study majors only', school(category('zk', 310)), true],
  ['a school with other majors', school(category('xf', 1), category('zk', 310)), false],
  ['self-study without a major', { ...school(category('xf', 1)), isZk: true }, true],
  [
    'self-study, the details of the member’s major still to come',
    { ...school(category('xf', 1)), isZk: true, userInfo: { majorObject: { specialtyId: 310 } } },
    false,
  ],
])('A learner has to choose a major or not: %s', (_name, choice, lacks) => {
  // Both functions get the same choice, because `mustChooseMajor` relies on chips that were made
  // from it.
  const asked = { ...nothingChosen, ...choice }
  expect(mustChooseMajor(asked, majorChips(asked))).toBe(lacks)
})
