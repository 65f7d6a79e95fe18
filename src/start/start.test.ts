/*
 * Checks which school and which member the app ends up with after a start, depending on the
 * launch, the stored state and the clipboard. A case describes the phone to startPhone, then runs
 * settleOrganisation or applyLaunch on its store, mostly followed by getOrgInfo, and compares the
 * result. The clipboard and the navigation are mocked, and answerWith plays the service, so a case
 * decides what arrives and when.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readClipboard, writeClipboard } from '@/platform/clipboard'
import { getStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import { settledSchool } from '@/store/actions/invitation'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { applyLaunch } from './applyLaunch'
import { settleOrganisation } from './settleOrganisation'

vi.mock('@/platform/clipboard')
vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

const member = { userInfo: { userId: 1 }, token: 't' }

/**
 * School 1 is the one that nobody knows. Any other id comes back as it was asked for, and as text,
 * so a school that has answered is expected as '705' and not 705.
 */
const knownSchools = ({ query }: Call) =>
  query.orgDeptId === '1' ? { code: 500 } : { code: 200, data: { orgDeptId: query.orgDeptId } }

/**
 * The order matters: settleOrganisation stores the invitation, and getOrgInfo then asks the
 * service for that school.
 */
async function start(store: RootStore, settling: Parameters<typeof settleOrganisation>[1]) {
  await settleOrganisation(store, settling)
  await store.getOrgInfo()
}

beforeEach(() => {
  vi.clearAllMocks()
  answerWith(knownSchools)
  // clipboardOrganisation calls then on this result. Without a promise that would throw, and its
  // catch would lose the id it had just found.
  vi.mocked(writeClipboard).mockResolvedValue()
})

// The last three columns are the expected school, branch and sign-in. The text '706' of a link
// equals the stored branch 706, so the member stays. A lock of 100 is not 697, so the phone leaves
// that school, and both member and branch go.
test.each([
  ['its own school again', { locked: 697 }, { lockOrgId: '697', childOrgId: 706 }, 697, 706, true],
  ['a chosen branch', { named: '706', locked: 697 }, { childOrgId: 706 }, '706', 706, true],
  ['its own after another', { locked: 697 }, { lockOrgId: 100 }, 697, '', false],
  [
    'the stored one in an open build',
    { locked: null },
    { orgDeptId: 412, childOrgId: 5 },
    412,
    5,
    true,
  ],
])('The app enters %s', async (_name, settling, stored, school, branch, keepsMember) => {
  const store = await startPhone({ ...member, ...stored })
  await settleOrganisation(store, settling)
  expect(store).toMatchObject({ orgDeptId: school, childOrgId: branch, isLogin: keepsMember })
  // Each row has a build's school or a stored one, so the clipboard is not needed and must stay
  // unread.
  expect(readClipboard).not.toHaveBeenCalled()
})

// The texts 'null' and '5' are valid JSON but no records, so they must be refused just like plain
// text.
test.each([
  ['{"orgDeptId":"412","inviteeId":"9"}', '412'],
  ['{"orgDeptId":""}', ''],
  ['你好', ''],
  ['null', ''],
  ['5', ''],
])(
  'A first start without a school finds in the clipboard text %s the school "%s", and takes nothing else',
  async (text, id) => {
    const store = await startPhone()
    vi.mocked(readClipboard).mockResolvedValue(text)
    await start(store, { locked: null })
    expect(store).toMatchObject({ orgDeptId: id, lockOrgId: id })
    // An id that was found is followed by exactly one write, of an empty text. Without one,
    // nothing is written.
    expect(vi.mocked(writeClipboard).mock.calls).toEqual(id ? [['']] : [])
  },
)

test('A link that signs a member in replaces the previous one, even at another school', async () => {
  const session = { refresh_token: 'r', refresh_token_expires_in: 5 }
  const known = { userInfo: { userId: 1, phonenumber: '13800138000' }, token: 'old' }
  const store = await startPhone({ ...known, ...session, lockOrgId: 697 })
  applyLaunch({ token: 'new', query: { memberId: '2', curMajorId: '12' } }, store)
  // School 705 is not the locked 697, so it becomes an invitation. With keepsMember, member 2 from
  // the link survives the change.
  await start(store, { named: '705', locked: 697, keepsMember: true })
  expect(store).toMatchObject({ uid: '2', curMajorId: '12', orgDeptId: '705' })
  expect(store.userInfo).not.toHaveProperty('phonenumber')
  expect(getStorage('token')).toBe('new')
  // The refresh token came with the previous member's session and must not outlive it.
  expect(getStorage('refresh_token')).toBe(null)
})

test('An old message without a school keeps no learner of another one', async () => {
  const home = { orgDeptId: 705, lockOrgId: 705 }
  const store = await startPhone({ userInfo: { userId: 1, orgDeptId: 705 }, token: 'own', ...home })
  answerWith((call) => {
    // Only the phone's former token counts as active, so the check finds that the one from the
    // message has ended.
    if (call.path.endsWith('check_token')) return { active: call.query.token === 'own' }
    if (!call.path.endsWith('front/user')) return knownSchools(call)
    return { code: 200, data: { userId: 1, orgDeptId: 705 } }
  })
  applyLaunch({ token: 'old', query: { memberId: '1' } }, store)
  await settleOrganisation(store, { locked: 697, keepsMember: true })
  await store.checkToken()
  await until(() => expect(store).toMatchObject({ isLogin: false, orgDeptId: 697 }))
})

// The phone holds 702 as a number and the link names it as text. That difference must not look
// like a change of school.
test('A link to the school of an open build’s learner leaves them signed in', async () => {
  const store = await startPhone({ ...member, orgDeptId: 702 })
  await start(store, { named: '702', locked: null })
  expect(store).toMatchObject({ isLogin: true, orgDeptId: '702', lockOrgId: '702' })
})

// The token belongs to member 2, whatever the record says. A record of member 1 must go, together
// with its phone number.
test.each([
  ['had not loaded yet', {}],
  ['was overwritten', { userId: 1, phonenumber: '13800138000' }],
])('A start continues with the stored sign-in if its member’s record %s', async (_, userInfo) => {
  const store = await startPhone({ userInfo, token: 'theirs', tokenOwner: 2 })
  applyLaunch({ query: {} }, store)
  expect([store.uid, store.userInfo.phonenumber]).toEqual([2, undefined])
})

test('A link that only names a member does not sign them in', async () => {
  const store = await startPhone()
  applyLaunch({ query: { memberId: '2' } }, store)
  expect(store.isLogin).toBe(false)
})

test.each([
  ['a school', '705', { orgDeptId: '705', lockOrgId: '705', isLogin: false }],
  ['no known school', '1', { orgDeptId: '702', lockOrgId: '702', isLogin: true }],
])('A link to %s counts only once the school has answered', async (_name, named, expected) => {
  const store = await startPhone({ ...member, orgDeptId: '702', lockOrgId: '702' })
  await start(store, { named, locked: null })
  expect(store).toMatchObject(expected)
  // A later start without a link must change nothing: 705 is remembered, and the refused school 1
  // has left no trace.
  await start(store, { locked: null })
  expect(store).toMatchObject(expected)
})

test.each([
  ['the school of its link, once that has answered', '705', knownSchools, '705'],
  ['its own if nobody knows the one of the link', '1', knownSchools, '702'],
  ['the school of its link, even if that never answers', '705', () => new Promise(() => {}), '705'],
])('A page is about %s', async (_name, named, answer, expected) => {
  const store = await startPhone({ orgDeptId: '702', lockOrgId: '702' })
  answerWith(answer)
  await settleOrganisation(store, { named, locked: null })
  // This is not awaited, because settledSchool has to cope with a request that is still running.
  // In the last row it would never end.
  void store.getOrgInfo()
  expect(await settledSchool()).toBe(expected)
})

test('The school of a link is requested again after its answer was lost', async () => {
  const store = await startPhone()
  answerWith(() => new Response('', { status: 502 }))
  await start(store, { named: '707', locked: null })
  expect(store.lockOrgId).toBe('')
  answerWith(knownSchools)
  // Nobody names the school again here. The stored invitation alone makes this request ask for
  // 707.
  await store.getOrgInfo()
  expect(store).toMatchObject({ orgDeptId: '707', lockOrgId: '707' })
})

test('The start does not wait for permission to read the clipboard, but uses it when it comes', async () => {
  const store = await startPhone()
  // The mocked read replaces this with the resolver of its promise, so the test decides when
  // permission comes.
  let allow = (_text: string) => {}
  vi.mocked(readClipboard).mockReturnValue(new Promise((resolve) => (allow = resolve)))
  await start(store, { locked: null })
  // By now the 500 ms of clipboardPatience are over, so followClipboard itself has to invite the
  // school and ask for it.
  allow('{"orgDeptId":"412"}')
  await until(() => expect(store).toMatchObject({ orgDeptId: '412', lockOrgId: '412' }))
})
