/*
 * Checks what loading, binding or switching a school does to the store, above all when answers are
 * late, lost or overtaken by another change. Cases use promises that they resolve themselves to
 * fix the order of events. Many also look at is_auth_wait, the stored flag that is true while
 * requests wait for a school to be settled.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { config } from '@/config'
import { setRelease } from '@/platform/device'
import { toast } from '@/platform/feedback'
import { getStorage, setStorage } from '@/platform/storage'
import { login } from '@/domain/session/login'
import { takeMember } from '@/domain/session/takeMember'
import { encryptAes } from '@/util/cipher'
import { keepSession } from '@/store/api/token'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { invite } from './invitation'

// The mocked feedback lets a case count the toasts.
vi.mock('@/platform/feedback')
vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

const major = (value: number) => ({ value, label: `专业${value}` })
/**
 * The fields in more replace the defaults, so a case can also take one away by setting it to
 * undefined.
 */
const school = (orgDeptId: number, more = {}) => ({
  code: 200,
  data: { orgDeptId, majors: [{ code: 'xf', children: [major(11)] }], orgConfig: {}, ...more },
})

beforeEach(() => vi.clearAllMocks())

test('The organisation brings its majors, years, branch and video accounts', async () => {
  const store = await startPhone({ orgDeptId: 705, childOrgId: 706, curSubjectId: 9 })
  // Encrypts with the app's own key, so that the store has to decrypt the values as it would those
  // of a school.
  const secret = (text: string) => encryptAes(text, config.aesKey)
  const calls = answerWith(() =>
    school(705, {
      childOrgId: 706,
      majors: [
        { code: 'gx', children: [] },
        { code: 'xf', children: [major(2026), major(11)] },
      ],
      zjAllYears: ['2026'],
      orgConfig: {
        ccLeaderAppId: secret('leader'),
        quoteId: secret('["one","two"]'),
        deptName: '远帆教育',
      },
    }),
  )
  expect(await store.getOrgInfo()).toBe(true)
  // The stored branch 706 is what the app asks for, although its school is 705.
  expect(calls[0]!.query).toMatchObject({ orgDeptId: '706', childOrgId: '706', siteType: '0' })
  // The decrypted quoteId is a JSON list: its first entry becomes the leader's secret and its
  // second the school's. The school sends no ccOrgAppId, so that one stays empty.
  expect(store.ccPlay).toEqual({
    ccLeaderAppId: 'leader',
    ccLeaderSecret: 'one',
    ccOrgAppId: '',
    ccOrgSecret: 'two',
  })
  expect(store.majorDicts[0]!.children).toMatchObject([{ value: 2026, label: '2026' }])
  // The year 2026 is no major, but a major may have the same number.
  expect(store.curMajor.label).toBe('专业2026')
  // The lock is the id in the answer, not the branch 706 that was asked for.
  expect(store.lockOrgId).toBe(705)
  expect(store.share.title).toBe('远帆教育')
})

// The result tells two failures apart: false means that the service does not know the school,
// undefined that there was no usable answer.
test.each([
  ['an unknown organisation', () => ({ code: 500 }), false],
  ['an error page', () => new Response('<html>', { status: 502 }), undefined],
  ['no answer', () => Promise.reject(new TypeError('Failed to fetch')), undefined],
])('After %s everything stays, and calls go on', async (_name, answer, found) => {
  const store = await startPhone({ orgDeptId: 697 })
  answerWith(answer)
  expect(await store.getOrgInfo()).toBe(found)
  expect(store.orgDeptId).toBe(697)
  // If this stayed true, later requests would wait for a school that never comes.
  expect(getStorage('is_auth_wait')).toBe(false)
  await store.getOrgName('远帆')
  // Both calls together give one toast for an unknown school and none for a lost answer.
  expect(toast).toHaveBeenCalledTimes(found === false ? 1 : 0)
})

test('A school without a configuration still counts as a school', async () => {
  const store = await startPhone()
  answerWith(() => school(697, { orgConfig: undefined }))
  expect(await store.getOrgInfo()).toBe(true)
  expect(store.majorList).toHaveLength(1)
  expect(getStorage('is_auth_wait')).toBe(false)
})

test('Of two loads the one started last counts, whichever answers first', async () => {
  const store = await startPhone({ orgDeptId: 200 })
  // Holds the resolver of the first request, so that its answer can come after the second load has
  // finished.
  let answerLate = (_body: unknown) => {}
  answerWith(({ query }) =>
    query.orgDeptId === '200' ? new Promise((resolve) => (answerLate = resolve)) : school(697),
  )
  const first = store.getOrgInfo()
  store.setOrgDeptId(697)
  await store.getOrgInfo()
  // School 200 answers last, but the phone has moved on to 697, so this answer must be dropped.
  answerLate(school(200))
  await first
  expect(store.orgDeptId).toBe(697)
})

test('Returning to the app while another school is being bound does not undo that', async () => {
  const store = await startPhone({ orgDeptId: 200, childOrgId: 5 })
  const calls = answerWith(({ query }) => school(Number(query.orgDeptId)))
  const bound = store.getOrgInfo('705')
  // This call names no school and must join the running one. Otherwise it would ask for the old
  // 200 and could overtake 705.
  await store.getOrgInfo()
  expect(await bound).toBe(true)
  // The answer of 705 mentions no branch, so the branch 5 of the former school must go too.
  expect(store).toMatchObject({ orgDeptId: 705, lockOrgId: 705, childOrgId: undefined })
  expect(calls.filter(({ path }) => path.endsWith('getOrgInfo'))).toHaveLength(1)
})

// Only the texts '0' and '359' together, with release 359, switch the mode on. The same values as
// numbers do not, nor does another version.
test.each([
  [{ isOrgShow: '0', version: '359' }, 1],
  [{ isOrgShow: 0, version: 359 }, 0],
  [{ isOrgShow: '0', version: '1' }, 0],
])('With %o the review mode is %i', async (orgConfig, isAuditHide) => {
  setRelease({ name: '3.5.9', code: 359 })
  const store = await startPhone()
  answerWith(() => school(697, { orgConfig }))
  await store.getOrgInfo()
  expect(store.isAuditHide).toBe(isAuditHide)
})

test('A school that does not mention a review has a newer version in review, not this one', async () => {
  setRelease({ name: '3.5.9', code: 359 })
  const store = await startPhone({ orgInfo: { isOrgShow: '0', version: '360' } })
  // The two flags are independent: version 360 against release 359 leaves isAuditHide at 1
  // although this release is not in review.
  expect(store).toMatchObject({ isAuditHide: 1, isInReview: false })
})

test('A member who signs in to another school is led there before other requests go out', async () => {
  const store = await startPhone({ orgDeptId: 697, curMajorId: 11 })
  // The service returns this same object each time, so changing org_dept_id further down changes
  // the next sign-in.
  const granted = { access_token: 't', org_dept_id: 705 }
  const calls = answerWith(({ path }: Call) => (path.startsWith('/auth') ? granted : school(705)))
  keepSession((await login({ grant_type: 'sms', cid: null }))!)
  // The sign-in itself still goes out under the old school 697 and carries the major chosen there.
  expect(calls[0]).toMatchObject({ query: { majorId: '11' }, headers: { orgid: '697' } })
  expect(calls[0]!.query).not.toHaveProperty('cid')
  // The hold has to be in place as soon as the sign-in returns, or other requests would still go
  // to 697.
  expect(getStorage('is_auth_wait')).toBe(true)
  await until(() => expect(store).toMatchObject({ orgDeptId: 705, lockOrgId: 705 }))
  expect(getStorage('is_auth_wait')).toBe(false)

  // The next sign-in is given up before its school has answered.
  granted.org_dept_id = 702
  await login({ grant_type: 'sms' })
  // Without a token the sign-in counts as given up. The hold must end all the same, and the phone
  // must stay at 705 instead of moving to 702.
  setStorage('token', null)
  await until(() => expect(getStorage('is_auth_wait')).toBe(false))
  expect(store.orgDeptId).toBe(705)
})

test('A member who signs in to another school belongs there even while it does not answer', async () => {
  const store = await startPhone({ orgDeptId: 697, lockOrgId: 697, majorDicts: [{ code: 'xf' }] })
  let isBroken = true
  answerWith(() => (isBroken ? Response.json({}, { status: 502 }) : school(705)))
  await store.switchOrganisation(705)
  // The majors of the former school would take the place of the member's own.
  expect(store).toMatchObject({ orgDeptId: 705, lockOrgId: 705, majorDicts: [] })
  isBroken = false
  // The switch has already stored 705, so a plain load is enough to fetch the missing majors.
  await store.getOrgInfo()
  expect(store.majorList).toHaveLength(1)
})

test.each([
  ['is out of order', () => Response.json({}, { status: 502 })],
  ['does not answer', () => Promise.reject(new TypeError('Failed to fetch'))],
])(
  'A member’s school that %s does not replace one that they have entered since',
  async (_name, end) => {
    const store = await startPhone({ orgDeptId: 697 })
    let endLate = () => {}
    // The failure of 705 is held back until endLate runs, which lets the other school be entered
    // first.
    const late = new Promise<void>((resolve) => (endLate = resolve))
    answerWith(({ query }) => (query.orgDeptId === '705' ? late.then(end) : school(702)))
    const switched = store.switchOrganisation(705)
    // This enters 702 while the switch to 705 is still open. A failed switch normally enters its
    // school anyway, and here that would undo the newer choice.
    await store.getOrgName('远帆')
    endLate()
    await switched
    expect(store.orgDeptId).toBe(702)
  },
)

test('A link’s school that answers only after a sign-in does not sign the member out', async () => {
  const store = await startPhone({ orgDeptId: 697 })
  invite({ orgDeptId: 702 })
  answerWith(({ path, query }) => {
    if (path === '/api-shop/front/user') return { code: 200, data: { userId: 1 } }
    // The sign-in happens while the link's school is being asked for, so its answer meets a member
    // who was not there at the time of the request.
    if (query.orgDeptId === '702') {
      setStorage('token', 't')
      void takeMember(1)
    }
    return school(Number(query.orgDeptId))
  })
  await store.getOrgInfo()
  await until(() => expect(store).toMatchObject({ orgDeptId: 697, isLogin: true }))
  // The link's answer is dropped, but the app must not be left without majors.
  expect(store.majorList).toHaveLength(1)
})

test('An answer without the school’s id changes no school', async () => {
  const home = { orgDeptId: 705, lockOrgId: 705, childOrgId: 706 }
  const store = await startPhone(home)
  answerWith(() => school(705, { orgDeptId: undefined }))
  await store.getOrgInfo()
  expect(await store.getOrgInfo(702)).toBe(false)
  // After a 502 the switch would still enter the school. An answer that lacks the id must not have
  // that effect, so 705 and its branch stay.
  await store.switchOrganisation(702)
  expect(store).toMatchObject(home)
})
