/*
 * Checks which major a learner ends up with when dictionaries, links, sign-ins and their own
 * choices arrive in different orders. The tests start a store with some fields preset, call its
 * mutations in the order under test and read the major that results. Navigation is mocked, so
 * requests to choose a major are counted and no page opens.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages/navigate'
import { getStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'

vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

/**
 * The one subject of a major has ten times its id, so major 11 has subject 110.
 */
const major = (value: number) => ({
  value,
  label: '',
  children: [{ value: value * 10, label: '' }],
})
const category = (code: string, ...majors: number[]) => ({
  code,
  label: code,
  value: code,
  children: majors.map(major),
})
/**
 * These entries have the shape of majors, but 2025 and 2026 are years and must not be picked as
 * one.
 */
const years = category('gx', 2025, 2026)
const vocational = category('xf', 11, 12)
const selfStudy = category('zk', 9001)

const selection = '/packages/course/views/majors/newMajors?active=2'

// Clears the recorded calls but keeps the mocked implementation, so that each test counts its
// openings from zero.
beforeEach(() => vi.clearAllMocks())

// After the dictionary come the major before, the major expected, whether it is a self-study one,
// and how often the selection page opens. Ids are compared loosely and keep their form, so '12'
// stays a string although the dictionary has 12. For the unknown 77 the first major, 11, steps in,
// but if the self-study category comes first there is no default: the major becomes null and the
// page opens once.
test.each([
  ['keeps a major that the school has', [vocational, selfStudy], '12', '12', false, 0],
  ['finds out that it is a self-study one', [vocational, selfStudy], 9001, 9001, true, 0],
  ['replaces a major that the school has not', [vocational], 77, 11, false, 0],
  ['takes no year for a major', [years, vocational], 2026, 11, false, 0],
  ['lets self-study learners choose', [selfStudy, vocational], 77, null, false, 1],
  ['changes nothing while it is empty', [], 12, 12, false, 0],
])('A dictionary %s', async (_name, dictionary, before, after, isZk, openings) => {
  const store = await startPhone({ curMajorId: before })
  store.setMajorDicts(dictionary)
  expect(store).toMatchObject({ curMajorId: after, isZk })
  expect(getStorage('curMajorId')).toBe(after)
  expect(navigateTo).toHaveBeenCalledTimes(openings)
})

test('The page for choosing a major opens once for any number of requests', async () => {
  const store = await startPhone()
  store.setMajorDicts([selfStudy])
  // The dictionary has already left the learner without a major and asked for the page. This
  // record names none either, so the same need arises again.
  store.setUserInfo({ userId: 1 })
  expect(vi.mocked(navigateTo).mock.calls).toEqual([[selection]])
})

test('The chosen subject is dropped with the region of its self-study major', async () => {
  const specialty = { specialtyId: 9001, majorId: 101001, value: 101001 }
  const store = await startPhone({ isZk: true, curMajorId: 9001, zkMajorData: specialty })
  store.setCurSubjectId(5)
  // Specialty and region are those in use, so the subject stays.
  store.setChosenMajor(specialty)
  expect(store.curSubjectId).toBe(5)
  // `curMajorId` is still 9001, because it comes from `specialtyId`. The new `majorId` alone makes
  // `use` drop the subject.
  store.setChosenMajor({ ...specialty, majorId: 102001, value: 102001 })
  expect(store.curSubjectId).toBe(null)
})

test('A shared page names the major in use, whoever has changed it', async () => {
  const store = await startPhone({ orgDeptId: 697, curMajorId: 11 })
  store.setChosenMajor({ value: 12 })
  // The watcher that writes the path is synchronous, so there is no tick to wait for.
  expect(store.share.path).toContain('?orgDeptId=697&curMajorId=12')
})

test('The chosen subject is dropped with its major', async () => {
  const store = await startPhone({ curMajorId: 11, curSubjectId: 110 })
  store.setMajorDicts([vocational])
  // '11' loosely equals 11, so this is no change and subject 110 survives.
  store.setCurMajorId('11')
  expect(store.curSubject.value).toBe(110)
  store.setCurMajorId(12)
  expect(store.curSubjectId).toBe(null)
  expect(getStorage('curSubjectId')).toBe(null)
})

test.each([
  ['comes back with it', () => {}, 12],
  [
    'stays away once the learner has chosen',
    (store: RootStore) => store.setChosenMajor({ value: 13 }),
    13,
  ],
  ['stays away after a sign-in', (store: RootStore) => store.setUserInfo({ userId: 2 }), 11],
  ['stays away after a sign-out', (store: RootStore) => store.clearUserInfo(), 11, 1],
])(
  'The choice of a major that the school takes off for a while %s',
  async (_, meanwhile, after, userId?: number) => {
    const store = await startPhone({ curMajorId: 12, userInfo: { userId } })
    const [whole, reduced] = [category('xf', 11, 12, 13), category('xf', 11, 13)]
    store.setMajorDicts([whole])
    // The first reduced dictionary moves the learner to 11 and remembers 12 as missed. The second
    // finds 11 in use and must still remember 12, or a repeated load would lose the choice.
    for (let returns = 0; returns < 2; returns++) store.setMajorDicts([reduced])
    expect(store.curMajorId).toBe(11)
    meanwhile(store)
    // 12 is on offer again and is claimed before the present 11, unless `meanwhile` has made the
    // store forget it.
    store.setMajorDicts([whole])
    expect(store.curMajorId).toBe(after)
  },
)

test('The major of a link does not replace one that is chosen while the school is loading', async () => {
  const store = await startPhone({ curMajorId: 11 })
  store.followLink('12')
  // An own choice clears `linkedMajorId`, so the dictionary that follows has no link left to
  // settle and finds 13 in use.
  store.setChosenMajor({ value: 13 })
  store.setMajorDicts([category('xf', 11, 12, 13)])
  expect(store.curMajorId).toBe(13)
})

test('A member who signs in is asked for a major only if their record names none', async () => {
  const store = await startPhone({ token: 't', userInfo: { userId: 1, isIdOnly: true } })
  // With self-study first and no major known, the learner would have to choose. As long as only
  // the member's id is known, the question waits for the record.
  store.setMajorDicts([selfStudy, vocational])
  expect(navigateTo).not.toHaveBeenCalled()
  store.setUserInfo({ userId: 1 })
  expect(navigateTo).toHaveBeenCalledOnce()
})

test('A major that is chosen before the member’s record has come stays, but is not the next member’s', async () => {
  const store = await startPhone({ token: 't', userInfo: { userId: 1, isIdOnly: true } })
  store.setMajorDicts([vocational])
  // While only the id is known, a choice is also noted in `guestMajorId`. That is why the record
  // below, which names no major, leaves 12 in use.
  store.setChosenMajor({ value: 12 })
  store.setUserInfo({ userId: 1 })
  expect(store.curMajorId).toBe(12)

  store.setUserInfo({ userId: 2, isIdOnly: true })
  store.setChosenMajor({ value: 12 })
  store.clearUserInfo()
  // Member 2 chose 12 in the same way, but signing out has ended that claim. Member 3 has none and
  // gets the first major, 11.
  store.setUserInfo({ userId: 3 })
  expect(store.curMajorId).toBe(11)
})
