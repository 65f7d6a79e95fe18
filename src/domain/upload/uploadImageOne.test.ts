/*
 * Runs the shop upload from the picked photo to the final callback, with the picker, the
 * compression and the feedback mocked. The code between them stays real, and the tests replace the
 * service's answers. Each test then checks either what `done` receives or the text of the last
 * toast.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import { pickImage } from '@/platform/files/media'
import { setStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { compressed } from './compressed'
import { uploadImageOne } from './uploadImageOne'

// Vitest hoists these calls above the imports, so `uploadImageOne` already receives the mocks.
vi.mock('@/platform/feedback')
vi.mock('@/platform/files/media')
vi.mock('./compressed')

const owner = { model: 'maintain', pid: 0 }
const photo = new File(['photo'], 'me.png', { type: 'image/png' })

beforeEach(() => {
  // This also drops implementations, so it must run before the defaults below are set.
  vi.resetAllMocks()
  setActivePinia(createPinia())
  vi.mocked(pickImage).mockResolvedValue(photo)
  vi.mocked(compressed).mockImplementation(async (photo) => photo)
})

test('Uploads the smaller picture for the member and returns its address', async () => {
  setStorage('orgDeptId', 697)
  setStorage('token', 'mine')
  const server = vi.fn(async () => new Response('{"code":200,"data":{"url":"/me.png"}}'))
  vi.stubGlobal('fetch', server)
  const done = vi.fn()
  const small = new File(['small'], 'me.jpg', { type: 'image/jpeg' })
  // A file other than the picked one shows below that the compressed one is sent.
  vi.mocked(compressed).mockResolvedValue(small)
  await uploadImageOne(owner, done)

  const [url, { headers, body }] = server.mock.lastCall as unknown as [
    string,
    { headers: Headers; body: FormData },
  ]
  expect(url).toMatch(/\/api-shop\/front\/upload\/image$/)
  expect(Object.fromEntries(headers)).toEqual({ authorization: 'Bearer mine', orgid: '697' })
  // A form field holds text, so the number 0 arrives as '0'.
  expect(Object.fromEntries(body)).toMatchObject({ model: 'maintain', pid: '0', multipart: small })
  expect(done).toHaveBeenCalledWith({ code: 200, data: { url: '/me.png' } })
})

test('A picture is sent again once the sign-in is renewed', async () => {
  const store = await startPhone({ token: 'old', refresh_token: 'r', userInfo: { userId: 1 } })
  const stored = { code: 200, data: { url: '/me.png' } }
  // The old token gets code 401, the token request yields 'new', and the repeated upload is
  // accepted.
  answerWith(({ path, headers }) => {
    if (path === '/auth/oauth/token') return { access_token: 'new' }
    return headers.authorization === 'Bearer new' ? stored : { code: 401 }
  })
  const done = vi.fn()
  await uploadImageOne(owner, done)
  expect(done).toHaveBeenCalledWith(stored)
  expect(store.isLogin).toBe(true)
})

// Only the first answer brings its own text. Status 413 has a fixed text, and the other two fall
// back to the general one.
test.each([
  ['a refusal', () => new Response('{"code":500,"msg":"图片过大"}'), '图片过大'],
  ['a page of a broken server', () => new Response('<html>', { status: 502 }), '图片上传失败'],
  ['a gateway with a limit', () => new Response('', { status: 413 }), '文件过大，请缩小后再上传'],
  ['a lost connection', () => Promise.reject(new TypeError()), '图片上传失败'],
])('Says why nothing was stored after %s', async (_, answer, text) => {
  vi.stubGlobal('fetch', answer)
  const done = vi.fn()
  await uploadImageOne(owner, done)
  expect(done).not.toHaveBeenCalled()
  expect(vi.mocked(toast).mock.lastCall?.[0]).toBe(text)
})
