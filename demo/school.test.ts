/*
 * Sends requests to the in-memory school and checks the JSON that comes back. `grant` asks for
 * tokens, `byPassword` fills it in for a password, and `bearer` turns its answer into the headers
 * of later requests. The records live as long as the module, so what one test saves or ends is
 * still so in the next.
 */
import { expect, test } from 'vitest'
import { demoPassword, smsCode } from './data/members'
import { school } from './school'

const json = { 'content-type': 'application/json' }
const caller = 'orgDeptId=697&specialtyId=11'

/**
 * A body makes the request a POST. The HTTP status is merged into the parsed answer, where a
 * `status` field in the body itself would replace it.
 */
async function ask(path: string, headers: Record<string, string> = {}, body?: object) {
  const answer = await school.request(path, {
    method: body ? 'POST' : 'GET',
    headers: body ? { ...json, ...headers } : headers,
    body: body && JSON.stringify(body),
  })
  return { status: answer.status, ...(await answer.json()) }
}

/**
 * The parameters travel in the query and the school in the `orgId` header. `parameters` are spread
 * last, so they can also replace `client_id`.
 */
const grant = (parameters: Record<string, string>, orgId = '697') =>
  ask(`/auth/oauth/token?${new URLSearchParams({ client_id: 'tavmo_app', ...parameters })}`, {
    orgId,
  })

const byPassword = (userName: string, more = {}) =>
  grant({ grant_type: 'password', userName, password: demoPassword, ...more })

const bearer = ({ access_token }: { access_token: string }) => ({
  Authorization: `Bearer ${access_token}`,
  orgId: '697',
})

// Rows with `code` check the field in the body and say nothing about the HTTP status. The first
// row names a major but lacks `orgDeptId`.
test.each([
  ['a request without its school', '/api-pro/school/course/list?majorId=11', { code: 400 }],
  ['an unknown major', '/api-pro/school/course/list?orgDeptId=697&specialtyId=2026', { code: 500 }],
  ['a shop request without the header', '/api-shop/front/share', { code: 400 }],
  ['a guest on a path for members', `/api-pro/school/member/major/list?${caller}`, { status: 401 }],
  [
    'self-study courses without a region',
    `/api-pro/school/course/zk/list?${caller}`,
    { code: 400 },
  ],
])('Refuses %s', async (_, path, refusal) => {
  expect(await ask(path)).toMatchObject(refusal)
})

test('Answers a guest without a major', async () => {
  // `specialtyId` is present but empty here, which must not count as an unknown major.
  const news = await ask('/api-pro/school/org/news/list?orgDeptId=697&specialtyId=&majorId=11')
  expect(news.rows).toHaveLength(10)
})

test('A sign-in lasts until it is ended, and a refresh token works once', async () => {
  const first = await byPassword('xiaoman')
  const refresh = { grant_type: 'refresh_token', refresh_token: first.refresh_token }
  const second = await grant(refresh)
  // The second use of the same refresh token must fail. The request after it shows that this
  // failure leaves the renewed session alive.
  expect(await grant(refresh)).not.toHaveProperty('access_token')
  expect((await ask('/api-shop/front/user', bearer(second))).data).toMatchObject({ userId: 1001 })

  await school.request('/auth/token/logout', { method: 'DELETE', headers: bearer(second) })
  const path = `/api-pro/school/member/major/list?${caller}`
  // An ended token gets HTTP 200 with code 406, while the guest above, who sends no token, gets
  // 401.
  expect(await ask(path, bearer(second))).toMatchObject({ status: 200, code: 406 })
})

test('Binds a WeChat account to the member who signs in with its key', async () => {
  const wechat = { grant_type: 'wechat', code: 'somebody' }
  // Nobody is bound to this account yet, so the answer carries a key instead of a token. Signing
  // in by phone with that key stores the binding, and the same WeChat request then finds the
  // member.
  const { data } = await grant(wechat)
  expect(data.type).toBe('register')
  await grant({ grant_type: 'sms', phone: '13912345678', code: smsCode, key: data.key })
  expect(await grant(wechat)).toHaveProperty('access_token')
})

test('Refuses one device too many', async () => {
  // The refusal comes before the device is added, so the list stays as it was. `old-phone` is
  // already on it and passes without counting again.
  expect(await byPassword('shebei', { deviceId: 'new' })).toMatchObject({ code: 10406 })
  expect(await byPassword('shebei', { deviceId: 'old-phone' })).toHaveProperty('access_token')
})

test('Keeps what a member saves', async () => {
  const headers = bearer(await byPassword('xinren'))
  const save = (path: string, body: object) =>
    ask(`/api-pro/school/member/${path}`, headers, { orgDeptId: 697, specialtyId: 22, ...body })

  await save('choseMultIntentionMajor', { majorIds: [22, 101001] })
  const majors = await ask(`/api-pro/school/member/major/list?${caller}`, headers)
  // `toMatchObject` also compares the length of an array, so exactly these two majors may come
  // back, in this order.
  expect(majors.data).toMatchObject([{ majorId: 22 }, { majorId: 101001, specialtyId: 9001 }])

  const notices = (isSubscribe: 0 | 1) =>
    save('subscribe/routine', { area: '湖南', isSubscribe }).then(({ data }) => data)
  // The notice is offered under 1 at first. Adding it must move it to the list under 0, unchanged,
  // and take it out of the other.
  const [notice] = await notices(1)
  await save('subscribe/add', { area: '湖南', messageId: notice.id })
  expect(await notices(0)).toEqual([notice])
  expect(await notices(1)).not.toContainEqual(notice)
})

test('Only one area answers each path', () => {
  const paths = school.routes
    .filter(({ method }) => method !== 'ALL')
    .map(({ method, path }) => `${method} ${path}`)
  // `indexOf` finds the first place of a path, so only repetitions remain and a failure names
  // them.
  expect(paths.filter((path, place) => paths.indexOf(path) !== place)).toEqual([])
})

test('Every listed or owned course has a record, and learners can report its chapters', async () => {
  const headers = bearer(await byPassword('xiaoman'))
  const listOf = async (path: string) =>
    (await ask(`/api-pro/school/${path}?${caller}&pageSize=100`, headers)).rows
  const listed = [...(await listOf('course/list')), ...(await listOf('member/getMyCourse'))]
  for (const { courseId } of listed) {
    const { data } = await ask(`/api-pro/school/course/info?${caller}&courseId=${courseId}`)
    expect(data.courseId).toBe(courseId)
    // Takes the first lesson inside the first chapter, or the chapter itself if it has none
    // inside. Courses without chapters have nothing to report.
    const first = data.chapters?.[0].childrens?.[0] ?? data.chapters?.[0]
    if (!first) continue
    // 30 of 120 seconds make the expected `playProcess` of 25, and the chapter does not count as
    // finished.
    const stretch = { playTime: 30, totalTime: 120, countTimePlay: 30 }
    const sent = { memberId: 1001, courseId: first.courseId, moduleId: first.chapterId, ...stretch }
    const saved = await ask(`/api-pro/school/member/videoLog/addVideoLog?${caller}`, headers, sent)
    expect(saved.data).toMatchObject({ playProcess: 25, playEnd: 0 })
  }
})
