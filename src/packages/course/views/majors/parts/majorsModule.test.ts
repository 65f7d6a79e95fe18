/*
 * Runs the setup of the majors page without rendering it and checks what picks, removals and
 * region changes do to the store and to the requests. Navigation and the sending of choices are
 * replaced by mocks, while the store and the page's own logic are real. Answers with specialties
 * stay pending until a test releases them through `answered`, so that tests can decide in which
 * order the groups arrive. Each test opens its own page with `openPage`, after `beforeEach` has
 * renewed the mocks.
 */
import { effectScope, reactive } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { closePage } from '@/platform/pages/navigate'
import { getStorage } from '@/platform/storage'
import { saveFavorMajors } from '@/store/api/member'
import * as selfStudyApi from '@/store/api/selfStudy'
import { sendFavourites, sendMajor } from '@/store/memberChoices'
import type { FavorMajor } from '@/store/types'
import { startPhone } from '@tests/unit/phone'
import { until } from '@tests/unit/until'
import { majorsModule } from './majorsModule'

vi.mock('@/platform/pages/navigate')
vi.mock('@/store/api/member')
// The mocked `hasUnsentFavourites` returns undefined, so a removal here does not send the
// favourites again.
vi.mock('@/store/memberChoices')
// With `spy`, functions keep their real code until `beforeEach` gives them an answer.
vi.mock('@/store/api/selfStudy', { spy: true })

const major = (value: number, more: Partial<FavorMajor> = {}): FavorMajor => ({
  value,
  label: `专业${value}`,
  majorId: value,
  majorName: `专业${value}`,
  ...more,
})
/**
 * The two ids differ on purpose: `specialty(2)` has `majorId` 2 but `specialtyId` 20, so a test
 * can tell which of them became `curMajorId`.
 */
const specialty = (value: number) => major(value, { specialtyId: value * 10, adress: 101 })
const subject = { subjectId: 5, subjectName: '英语' }

const groups = (...ids: number[]) => ids.map((value) => ({ label: `组${value}`, value }))
const regions = [
  {
    label: '湖南',
    value: 101,
    children: [
      { label: '专升本', value: 1, children: groups(11, 12) },
      { label: '高起专', value: 2, children: groups(21, 22) },
      { label: '高起本', value: 3, children: groups(31) },
    ],
  },
]

/** Resolves the school's pending answers, keyed by the id of the group. */
let waiting: Map<unknown, () => void>

/**
 * `setup` needs an effect scope for its watchers, and `reactive` unwraps the refs, so tests read
 * `page.favorArr` without `.value`. Fields in `stored` override the defaults; `adress: null` gives
 * a learner without a region.
 */
async function openPage(stored: Record<string, unknown> = {}) {
  const store = await startPhone({
    orgDeptId: 697,
    isHasZk: true,
    adress: { label: '湖南', value: 101 },
    ...stored,
  })
  const page = effectScope(true).run(() => reactive(majorsModule.setup({} as never)))!
  return { page, store }
}

beforeEach(() => {
  vi.clearAllMocks()
  waiting = new Map()
  vi.mocked(saveFavorMajors).mockResolvedValue(true)
  vi.mocked(selfStudyApi.zKGetMajorTree).mockResolvedValue({
    code: 200,
    data: [{ label: '', value: 0, children: regions }],
  })
  vi.mocked(selfStudyApi.zKGetZkSubject).mockResolvedValue({ code: 200, data: [subject] })
  vi.mocked(selfStudyApi.zKGetZkSpecialty).mockImplementation(
    ({ regionId }) =>
      new Promise((resolve) =>
        waiting.set(regionId, () =>
          resolve({
            code: 200,
            data: [{ majorId: regionId, majorName: `专业${regionId}`, specialtyId: 7 }],
          }),
        ),
      ),
  )
})

/**
 * Waits for the group's request before releasing it, as groups are asked for one after the other.
 * The entry stays in `waiting` afterwards, so asking for the same group again needs a cleared map.
 */
const answered = async (group: number) => {
  await until(() => expect(waiting.has(group)).toBe(true))
  waiting.get(group)!()
  await Promise.resolve()
}

test('The first pick that is left becomes the current major, with its own subjects', async () => {
  const { page, store } = await openPage({ userInfo: { userId: 1 } })
  // The second tap on 1 takes it out again, so the picks go from 1, 2, 3 to 2, 3 and then to 2, 3,
  // 4.
  for (const picked of [specialty(1), specialty(2), major(3), specialty(1), specialty(4)])
    await page.selectMajor(picked)
  await page.saveFavorMajors()

  expect(store.favorMajors.map(({ value }) => value)).toEqual([2, 3, 4])
  expect(sendFavourites).toHaveBeenCalledExactlyOnceWith(store, [])
  expect(sendMajor).toHaveBeenCalledExactlyOnceWith(store, specialty(2))
  await until(() => expect(store.curMajor.children).toHaveLength(1))
  expect(store).toMatchObject({ isZk: true, curMajorId: 20, curMajor: { majorId: 2 } })
})

test('A self-study pick brings its region, even if another major was picked first', async () => {
  const { page, store } = await openPage({ adress: null })
  page.lookAt({ label: '湖南', value: 101 })
  // Major 3 has no region and becomes current as the first pick. The specialty lies in 101, the
  // region looked at, which is enough to make 101 the learner's own.
  for (const picked of [major(3), specialty(1)]) await page.selectMajor(picked)
  await page.saveFavorMajors()
  expect(store).toMatchObject({ curMajorId: 3, adress: { value: 101 } })
})

test('A later choice moves to the front of the favourites, without a copy, and closes the page', async () => {
  const { page, store } = await openPage({ favorMajors: [major(1), major(2), major(3)] })
  await page.selectMajor(major(3))
  expect(store.favorMajors.map(({ value }) => value)).toEqual([3, 1, 2])
  expect(getStorage('favorMajors')).toEqual(store.favorMajors)
  expect(store.curMajorId).toBe(3)
  expect(closePage).toHaveBeenCalledOnce()
  // The school already has 3 among the favourites, so a new order alone sends nothing. Major 4
  // below is new to the list and does.
  expect(sendFavourites).not.toHaveBeenCalled()
  await page.selectMajor(major(4))
  expect(sendFavourites).toHaveBeenCalledOnce()
})

test('Majors that are removed in quick succession are all gone, here and at the school', async () => {
  const favorMajors = [major(1), major(2), major(3)]
  const { page, store } = await openPage({ favorMajors, userInfo: { userId: 1 } })
  page.setEdit()
  await Promise.all([page.removeMajor(major(1)), page.removeMajor(major(2))])
  // The second removal starts from the list that the first has left, 2 and 3, and so sends only 3.
  // Two requests built from the original list would each bring back the major that the other
  // removed.
  expect(vi.mocked(saveFavorMajors).mock.lastCall![0].majorIds).toEqual([3])
  expect(store.favorMajors).toHaveLength(1)
  expect(page.isEdit).toBe(false)
})

test('The specialties load group by group, and the type is marked once they are there', async () => {
  const { page } = await openPage()
  void page.loadSelfStudy()
  await answered(11)
  await answered(12)
  await until(() => expect(page.zkMajorList.content).toHaveLength(2))

  void page.showType(1)
  await answered(21)
  // Group 22 of this type is still pending, so the mark stays on the first type.
  expect(page.zkNavActive).toBe(0)
  // The learner taps another type before all answers are there.
  void page.showType(2)
  // The newer type is answered first. The late answer for 22 belongs to the type that was left and
  // must not replace the list with 31.
  await answered(31)
  await answered(22)
  await until(() => expect(page.zkNavActive).toBe(2))
  expect(page.zkMajorList.content.map(({ value }) => value)).toEqual([31])

  // A return to the page lists the marked type.
  void page.loadSelfStudy()
  // Otherwise `answered` would find the old entry for 31, release a promise that is already
  // settled and leave the new request pending.
  waiting.clear()
  await answered(31)
  await until(() => expect(page.zkMajorList.isLoading).toBe(false))
  expect(page.zkNavActive).toBe(2)
})

test('A favourite shows and keeps its region though the phone is in another one', async () => {
  const { page, store } = await openPage({ adress: null })
  page.lookAt({ label: '广东', value: 102 })
  store.setFavorMajors([specialty(1)])
  expect(page.favorArr).toHaveLength(1)
  await page.selectMajor(specialty(1))
  // The major's region is 101 and the page looks at 102, so the region comes from the major, and
  // only some time after the choice. Hence the wait.
  await until(() => expect(store.adress).toMatchObject({ label: '湖南', value: 101 }))
})

test('Who looks at another region than their own sees no self-study favourites of the old one', async () => {
  const { page } = await openPage({ favorMajors: [major(2), specialty(1)] })
  expect(page.favorArr).toHaveLength(2)
  page.lookAt({ label: '广东', value: 102 })
  // Major 2 has no region and stays in the list wherever the learner looks.
  expect(page.favorArr.map(({ value }) => value)).toEqual([2])
})

test('The specialties of a region that arrives later are listed too', async () => {
  const { page, store } = await openPage({ adress: null })
  store.setAdress({ label: '湖南', value: 101 })
  // Nothing calls `loadSelfStudy` here: the watcher on the store's region starts the requests.
  await answered(11)
  await answered(12)
  await until(() => expect(page.zkMajorList.content).toHaveLength(2))
})
