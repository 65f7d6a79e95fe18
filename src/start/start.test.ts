import { beforeEach, expect, test, vi } from 'vitest'
import { readClipboard, writeClipboard } from '@/platform/clipboard'
import { getStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { applyLaunch } from './applyLaunch'
import { settleOrganisation } from './settleOrganisation'

vi.mock('@/platform/clipboard')
vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

const member = { userInfo: { userId: 1 }, token: 't' }

beforeEach(() => {
  vi.clearAllMocks()
  vi.mocked(writeClipboard).mockResolvedValue()
})

test.each([
  ['its own school again', { locked: 697 }, { lockOrgId: '697', childOrgId: 706 }, 697, 706, true],
  ['a chosen branch', { named: '706', locked: 697 }, { childOrgId: 706 }, '706', 706, true],
  [
    'another school',
    { named: '705', locked: 697 },
    { lockOrgId: 697, childOrgId: 706 },
    '705',
    '',
    false,
  ],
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
  expect(readClipboard).not.toHaveBeenCalled()
})

test.each([
  ['{"orgDeptId":"412","inviteeId":"9"}', '412'],
  ['{"orgDeptId":""}', ''],
  ['你好', ''],
  ['null', ''],
  ['5', ''],
])(
  'A first start without a school finds in the clipboard text %s the school "%s"',
  async (text, id) => {
    const store = await startPhone()
    vi.mocked(readClipboard).mockResolvedValue(text)
    await settleOrganisation(store, { locked: null })
    expect(store).toMatchObject({ orgDeptId: id, lockOrgId: id })
    expect(writeClipboard).toHaveBeenCalledWith('')
  },
)

test('A link that signs somebody in replaces who was there, also at another school', async () => {
  const session = { refresh_token: 'r', refresh_token_expires_in: 5 }
  const known = { userInfo: { userId: 1, phonenumber: '13800138000' }, token: 'old' }
  const store = await startPhone({ ...known, ...session, lockOrgId: 697 })
  applyLaunch({ token: 'new', query: { memberId: '2', curMajorId: '12' } }, store)
  await settleOrganisation(store, { named: '705', locked: 697, keepsMember: true })
  expect(store).toMatchObject({ uid: '2', curMajorId: '12', orgDeptId: '705' })
  expect(store.userInfo).not.toHaveProperty('phonenumber')
  expect(getStorage('token')).toBe('new')
  expect(getStorage('refresh_token')).toBe(null)
})

test('A link that only names a member signs nobody in', async () => {
  const store = await startPhone()
  applyLaunch({ query: { memberId: '2' } }, store)
  expect(store.isLogin).toBe(false)
})
