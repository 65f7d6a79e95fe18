/*
 * Checks how a self-study major gets its subjects and its region, which come from two separate
 * requests. Both are mocked, and choosing a major in the store sets off the loading, while some
 * tests call `completeSelfStudyMajor` themselves. Answers are held back or choices made meanwhile,
 * to show that a late answer does not replace a newer choice.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { until } from '@tests/unit/until'
import { zKGetMajorTree, zKGetZkSubject } from './api/selfStudy'
import { completeSelfStudyMajor } from './selfStudyMajor'

vi.mock('./api/selfStudy', { spy: true })

const regions = [
  { label: '湖南', value: 43 },
  { label: '四川', value: 45 },
]
/**
 * `takeRegion` looks only at the children of the first entry, so the regions must be one level
 * down.
 */
const tree = [{ label: '', value: 0, children: regions }]
const specialty = (majorId: number, adress?: number) => ({
  majorId,
  majorName: `专业${majorId}`,
  specialtyId: 7,
  value: majorId,
  adress,
})
const english = { subjectId: 5, subjectName: '英语' }

beforeEach(() => {
  vi.resetAllMocks()
  vi.mocked(zKGetZkSubject).mockResolvedValue({ code: 200, data: [english] })
  vi.mocked(zKGetMajorTree).mockResolvedValue({ code: 200, data: tree })
})

test('A self-study major has its name at once and only subjects of its own', async () => {
  const store = await startPhone({ isZk: true })
  let answerFirst = (_answer: { code: number; data: never[] }) => {}
  // The request for major 1 stays open until `answerFirst` is called.
  vi.mocked(zKGetZkSubject).mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)))

  store.setChosenMajor(specialty(1))
  expect(store.curMajor).toMatchObject({ label: '专业1' })
  await until(() => expect(zKGetZkSubject).toHaveBeenCalledOnce())
  store.setChosenMajor(specialty(2))
  await until(() => expect(store.curMajor.children).toMatchObject([{ value: 5, label: '英语' }]))
  // Major 2 is in use by now, so `isWanted` compares 2 with 1 and drops this empty list.
  answerFirst({ code: 200, data: [] })

  // Only code 200 stores subjects, so a failure leaves the loaded ones in place.
  vi.mocked(zKGetZkSubject).mockResolvedValueOnce({ code: 500 })
  await completeSelfStudyMajor(store)
  expect(store.curMajor.children).toHaveLength(1)
})

test('A self-study major has no other region than its own, whatever was chosen before', async () => {
  const store = await startPhone({ isZk: true, adress: { label: '广东', value: 44 } })
  const answers: (() => void)[] = []
  vi.mocked(zKGetMajorTree).mockImplementation(
    () => new Promise((resolve) => answers.push(() => resolve({ code: 200, data: tree }))),
  )
  for (const [index, region] of regions.entries()) {
    store.setChosenMajor(specialty(region.value, region.value))
    await until(() => expect(answers).toHaveLength(index + 1))
    expect(store.adress).toBe('')
  }
  // The answer for major 43 comes first, while 45 is in use, and must not count. Only the second
  // one sets the region.
  for (const answer of answers) answer()
  await until(() => expect(store.adress).toEqual({ label: '四川', value: 45 }))
})

test('A member’s self-study major is complete, however they have signed in', async () => {
  const store = await startPhone({ adress: { label: '广东', value: 44 } })
  // With `adress` undefined, the region can only come from `ancestors`, here 43. The stored 44
  // differs and is cleared first.
  const majorObject = { ...specialty(1), ancestors: '0,100,43,5' }
  // After a sign-in with only an id, the full record is no renewal, so `setUserInfo` still takes
  // its major.
  store.setUserInfo({ userId: 1, isIdOnly: true })
  store.setUserInfo({ userId: 1, majorObject })
  await until(() => expect(store).toMatchObject({ adress: { label: '湖南' } }))
  expect(store.curMajor.children).toHaveLength(1)
})

test('A start renews the subjects, and leaves the region as the learner has chosen it', async () => {
  const own = { ...specialty(1, 43), children: [] }
  const adress = { label: '广东', value: 44 }
  const store = await startPhone({ isZk: true, curMajorId: 7, zkMajorData: own, adress })
  // Region 44 stays although the major's is 43, because a region is loaded only if there is none.
  await completeSelfStudyMajor(store)
  expect(store).toMatchObject({ adress, curMajor: { children: [{ label: '英语' }] } })
})

test('A region that is chosen while the one of the major is loading stays', async () => {
  const store = await startPhone({ isZk: true, zkMajorData: specialty(1, 43) })
  vi.mocked(zKGetMajorTree).mockImplementation(async () => {
    store.setAdress({ label: '广东', value: 44 })
    return { code: 200, data: tree }
  })
  await completeSelfStudyMajor(store)
  expect(store.adress).toMatchObject({ label: '广东' })
})
