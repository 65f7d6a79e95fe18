/*
 * Checks what signing in, signing out and newer records do to the member's data, major and
 * favourites. A record for the same member is merged into the known one, while another member
 * starts afresh. The tests call the mutations on a started store, then read the state, and also
 * storage where a value has to outlast the app or vanish from it.
 */
import { expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { getStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'

vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

/**
 * The order counts: 11 is the first major of the first category, and so the default for a record
 * whose major is not on offer.
 */
const majorDicts = [
  { code: 'xf', children: [{ value: 11 }, { value: 12 }] },
  { code: 'zk', children: [{ value: 9001 }] },
]

test.each([
  ['takes the member’s major', { userId: 1, majorId: 12 }, 12, false],
  ['knows a self-study major', { userId: 1, majorObject: { specialtyId: 9001 } }, 9001, true],
  ['takes the first for an unknown one', { userId: 1, majorId: 77 }, 11, false],
])('Signing in %s', async (_name, member, curMajorId, isZk) => {
  // 11 is preset and was not chosen as a guest, so it makes no claim against the record.
  const store = await startPhone({ majorDicts, curMajorId: 11, orgDeptId: 697 })
  store.setUserInfo(member)
  expect(store).toMatchObject({ curMajorId, isZk, isLogin: true, uid: 1 })
  expect(getStorage('userInfo')).toMatchObject({ userId: 1, isBind: false })
})

test('A guest’s choice survives the sign-in, but what a member has left does not', async () => {
  const store = await startPhone({ majorDicts })
  store.setChosenMajor({ value: 12 })
  store.setUserInfo({ userId: 1 })
  // The record names no major, so the guest's 12 is the only claim.
  expect(store.curMajorId).toBe(12)
  store.clearUserInfo()
  store.setUserInfo({ userId: 2 })
  // 12 was still in use after the sign-out, but no longer as a guest's choice. Without a claim the
  // default, 11, applies.
  expect(store.curMajorId).toBe(11)
})

test('A record that repeats a guest’s self-study major leaves it its region', async () => {
  const store = await startPhone({ majorDicts })
  store.setChosenMajor({ specialtyId: 9001, majorId: 101001, value: 101001 })
  // The id equals that of the guest's choice and no specialty comes with it, so
  // `takeMajorOfMember` keeps the guest's claim with region 101001 and ignores the record's.
  store.setUserInfo({ userId: 1, majorId: 9001, majorObject: null })
  expect(store).toMatchObject({ curMajorId: 9001, isZk: true, zkMajorData: { majorId: 101001 } })
})

test('A record is merged with that of the same member, and replaces that of another', async () => {
  const known = { userId: 1, phonenumber: '13800138000', level: 2 }
  const store = await startPhone({ userInfo: known })
  // '1' and 1 are the same member, so the fields that this record leaves out are kept.
  store.setUserInfo({ userId: '1', nickname: '林小满' })
  expect(store.userInfo).toMatchObject({ isBind: true, level: 2, nickname: '林小满' })
  store.setUserInfo({ userId: 2 })
  expect(store.userInfo).toMatchObject({ isBind: false })
  // Checked as a missing key, since a merge would have left the old level behind.
  expect(store.userInfo).not.toHaveProperty('level')
})

test('Nobody takes the member of a link for somebody else when the record comes', async () => {
  const store = await startPhone({ majorDicts })
  // A link supplies just the id, here as a string, before the full record arrives.
  store.setUserInfo({ userId: '1', isIdOnly: true })
  store.setCurMajorId('12')
  const change = vi.fn()
  // A synchronous watcher also notices a value that changes and changes back within one call. It
  // compares strictly, so replacing '1' with 1 would already count as a change.
  watch([() => store.uid, () => store.curMajorId], change, { flush: 'sync' })
  store.setUserInfo({ userId: 1, majorId: 12 })
  expect(change).not.toHaveBeenCalled()
  // The id does follow when the member is really another one.
  store.setUserInfo({ userId: 2, majorId: 12 })
  expect(store.uid).toBe(2)
})

// The last two columns are `memberName`, which the member reads, and `publicName`, which others
// may see. A legal name must not reach the second, so it becomes 用户 with the user id, as it does
// when no name is known.
test.each([
  ['their nickname', { nickname: '小满', name: '林小满' }, '小满', '小满'],
  ['their legal name, but only themselves', { nickname: '', name: '林小满' }, '林小满', '用户1'],
  ['a number', { nickname: null }, '用户1', '用户1'],
])('A member reads %s', async (_name, known, memberName, publicName) => {
  const store = await startPhone({ userInfo: { userId: 1, ...known } })
  expect(store).toMatchObject({ memberName, publicName })
})

test('Signing out forgets the member, and keeps school, major and saved videos', async () => {
  // These have to be in storage unchanged after the sign-out, `expires_in` included, although the
  // tokens go.
  const kept = { orgDeptId: 697, curMajorId: 11, downloadIdArr: ['v'], expires_in: 7200 }
  const member = { userInfo: { userId: 1 }, token: 't', refresh_token: 'r', curSubjectId: 110 }
  const store = await startPhone({ ...kept, ...member, downloadingArr: [{}] })
  store.clearUserInfo()
  // Downloads still in progress are dropped, while the ids of finished ones stay.
  expect(store).toMatchObject({ isLogin: false, curSubjectId: null, downloadingArr: [] })
  for (const [key, value] of Object.entries(kept)) expect(getStorage(key)).toEqual(value)
  for (const key of ['token', 'refresh_token', 'curSubjectId']) expect(getStorage(key)).toBe(null)
})

test('A newer record of the same member does not change the major', async () => {
  const store = await startPhone({ majorDicts })
  store.setUserInfo({ userId: 1, majorId: 11 })
  store.setCurMajorId(12)
  // This record still says 11, but it is no new sign-in, so the later change to 12 stands.
  store.setUserInfo({ userId: '1', majorId: 11 })
  expect(store.curMajorId).toBe(12)
})

// The number is how many favourites are left in storage. The newer record brings none itself, and
// must not empty the list for that reason.
test.each([
  ['a sign-out', (store: RootStore) => store.clearUserInfo(), 0],
  ['another member', (store: RootStore) => store.setUserInfo({ userId: 2 }), 0],
  ['a newer record', (store: RootStore) => store.setUserInfo({ userId: 1 }), 1],
])('The favourites belong to their member: %s', async (_name, step, left) => {
  step(await startPhone({ userInfo: { userId: 1 }, favorMajors: [{ value: 11 }] }))
  expect(getStorage('favorMajors')).toHaveLength(left)
})
