/*
 * Checks how the member's record and favourites are loaded while something else happens: a choice,
 * a tap, a sign-out or a school that does not answer. The answer functions often act on the store
 * before they return, which places that event between the request and its answer.
 */
import { expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages/navigate'
import { readEntries } from '@/request/owed/list'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'

vi.mock('@/platform/pages/navigate', () => ({ navigateTo: vi.fn(async () => {}) }))

const major = (value: number) => ({ value, label: `专业${value}`, majorId: value, majorName: '' })
const valuesOf = (majors: { value: unknown }[]) => majors.map(({ value }) => value)

// With no favourites at the time of the request, the chosen 24 is put before the loaded 11 and 12.
// With 12 already known, the new choice counts as newer than the answer, which is dropped.
test.each([
  ['before they were known stands before them', [], [24, 11, 12]],
  ['when they were known stands as it is', [major(12)], [24]],
])('A favourite that is chosen %s', async (_name, known, favourites) => {
  const store = await startPhone({ userInfo: { userId: 1 }, favorMajors: known })
  answerWith(({ path }) => {
    // Other calls stay open for ever, so no later answer can alter the list.
    if (!path.endsWith('major/list')) return new Promise(() => {})
    store.setFavorMajors([major(24)])
    return { code: 200, data: [major(11), major(12)] }
  })
  await store.loadUserData()
  expect(valuesOf(store.favorMajors)).toEqual(favourites)
})

/**
 * The specialtyId is the same for each entry, so only majorId tells the regions apart.
 */
const specialty = (majorId: number, majorName: string) => ({
  specialtyId: 9001,
  majorId,
  majorName,
})

// The service lists 102001 and 101001. A major with 101001 finds its entry and takes that name,
// 103001 finds none and keeps its own, and one without majorId takes the first entry, 102001. Only
// that last repair is told to the service.
test.each([
  ['takes the new name of its own favourite', specialty(101001, '汉语言文学'), '中文', []],
  ['has no name of another region', specialty(103001, '汉语言文学'), '汉语言文学', []],
  ['whose region an older release has lost gets it back', {}, '法学', [102001]],
])('The self-study major in use %s', async (_name, zkMajorData, label, told) => {
  const userInfo = { userId: 1, orgDeptId: 707 }
  const chosen = {
    isZk: true,
    curMajorId: 9001,
    zkMajorData: { ...zkMajorData, label: '汉语言文学' },
  }
  const store = await startPhone({ userInfo, token: 't', ...chosen })
  const calls = answerWith(({ path }) => ({
    code: 200,
    data: path.endsWith('major/list') ? [specialty(102001, '法学'), specialty(101001, '中文')] : [],
  }))
  await store.loadUserData()
  expect(store.curMajor.label).toBe(label)
  // The telling may go out after loadUserData has ended, so the calls are counted only once
  // nothing is owed any more.
  await until(async () => expect(await readEntries('1')).toEqual([]))
  const tellings = calls.filter(({ path }) => path.endsWith('choseMajor'))
  expect(tellings.map(({ body }) => body?.majorId)).toEqual(told)
})

test('A sign-in that has ended does not cover the choice of majors, even after a tap', async () => {
  const store = await startPhone({ userInfo: { userId: 1 }, token: 'old' })
  answerWith(() => {
    // A tap during the request must not make the refusal open the login page, since
    // renewFavourites asks with noLogin.
    dispatchEvent(new Event('pointerdown'))
    return new Response('{}', { status: 401 })
  })
  await store.renewFavourites()
  expect(store.isLogin).toBe(false)
  expect(navigateTo).not.toHaveBeenCalled()
})

/**
 * School 706 answers as 705 with a branch, which is how otherSchoolOf learns that it belongs to
 * the locked 705. School 701 is absent and gets a 502.
 */
const knownSchools: Record<string, object> = {
  '702': { code: 200, data: { orgDeptId: 702 } },
  '703': { code: 200, data: { orgDeptId: 703 } },
  '706': { code: 200, data: { orgDeptId: 705, childOrgId: 706 } },
}

// A missing answer is no proof of another school, so the member stays, but with orgDeptId
// undefined, which makes the next check ask again. In the last row the open invitation with
// keepsMember spares the member that question.
test.each([
  ['of a branch stays signed in, at that branch', 706, { isLogin: true, childOrgId: 706 }],
  ['of another school is signed out', 702, { isLogin: false, childOrgId: '' }],
  [
    'whose school does not answer stays signed in until the next check of the sign-in',
    701,
    { isLogin: true, childOrgId: '', userInfo: { userId: 1, orgDeptId: undefined } },
  ],
  [
    'whom a link has signed in at a branch that has not answered yet stays signed in',
    702,
    { isLogin: true, childOrgId: '' },
    { orgDeptId: 704, keepsMember: true },
  ],
])('A member %s', async (_name, orgDeptId, expected, invitation?: object) => {
  const home = { orgDeptId: 705, lockOrgId: 705, childOrgId: '' }
  const store = await startPhone({ userInfo: { userId: 1 }, token: 't', invitation, ...home })
  answerWith(({ path, query }) =>
    path.endsWith('getOrgInfo')
      ? (knownSchools[query.orgDeptId!] ?? Response.json({}, { status: 502 }))
      : { code: 200, data: path.endsWith('/user') ? { userId: 1, orgDeptId } : [] },
  )
  await store.getUserInfo()
  // Whatever becomes of the member, the phone stays at its own school.
  expect(store).toMatchObject({ ...expected, orgDeptId: 705, lockOrgId: 705 })
})

test('A learner of a branch who signs out before it answers leaves no branch behind', async () => {
  const home = { orgDeptId: 705, lockOrgId: 705, childOrgId: '' }
  const store = await startPhone({ userInfo: { userId: 1 }, token: 't', ...home })
  answerWith(({ path }) => {
    if (!path.endsWith('getOrgInfo')) return { code: 200, data: { userId: 1, orgDeptId: 706 } }
    // The sign-out falls between the question about 706 and its answer. The token then differs
    // from the one that asked, so admit stops before it takes the branch.
    store.clearUserInfo()
    return knownSchools[706]!
  })
  await store.getUserInfo()
  expect(store).toMatchObject({ isLogin: false, ...home })
})
