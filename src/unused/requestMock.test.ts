/*
 * Checks which requests the mock call and the two test calls send, and what follows when the mock
 * service answers 401 or has no address. Before each test the phone gets a token, a school and a
 * major, so a call that wrongly adds or drops them differs from the expected request. `answerWith`
 * has to come before the call, because it supplies the answer and returns the list in which the
 * requests are recorded.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { config } from '@/config'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { host } from '@/request/road/host'
import { requestMock } from './requestMock'
import { testApi } from './testApi'

/**
 * No expected request contains `none`: null is dropped before sending, while 0 and the empty text
 * are kept.
 */
const data = { none: null, zero: 0, empty: '' }
const form = { 'content-type': 'application/x-www-form-urlencoded' }
const ofMember = {
  method: 'POST',
  headers: { authorization: 'Bearer t', 'content-type': 'application/json' },
  body: { zero: 0, empty: '', orgDeptId: 697, specialtyId: 11 },
  query: {},
}
/**
 * A GET carries its data in the query, so the number 0 arrives as the text '0'.
 */
const ofNobody = { method: 'GET', path: '/project/a', query: { zero: '0', empty: '' } }

beforeEach(async () => {
  Object.assign(config, { mockUrl: 'https://mock.example/project' })
  await startPhone({ token: 't', orgDeptId: 697, curMajorId: 11 })
})

test.each([
  ['A mock call', () => requestMock('/a', { data }), { ...ofNobody, headers: form }],
  [
    'A mock call with a header',
    () => requestMock('/a', { data, header: { a: 1 } }),
    { ...ofNobody, headers: { a: '1' } },
  ],
  ['The first test call', () => testApi.test(data), { ...ofMember, path: '/consume2/get' }],
  ['The second test call', () => testApi.loadData(data), { ...ofMember, path: '/consume2/post' }],
])('%s sends what it should and no more', async (_name, ask, sent) => {
  const calls = answerWith(() => ({ code: 200 }))
  expect(await ask()).toEqual({ code: 200 })
  // Comparing the whole list also proves that exactly one request was sent.
  expect(calls).toEqual([sent])
})

test('Every 401 of the mock service signs out and asks for sign-in', async () => {
  const ask = vi.spyOn(host, 'askForSignIn').mockImplementation(() => {})
  const signOut = vi.spyOn(host, 'signOut')
  answerWith(() => Response.json({ code: 401 }, { status: 401 }))
  await Promise.all([requestMock('/a'), requestMock('/a')])
  // Two calls at once cause two sign-outs, as `requestMock` does not merge them. Neither promise
  // rejects, or the line above would throw.
  expect([ask.mock.calls.length, signOut.mock.calls.length]).toEqual([2, 2])
})

test('Without an address of the mock service nothing is sent', async () => {
  Object.assign(config, { mockUrl: '' })
  const calls = answerWith(() => ({ code: 200 }))
  expect(await requestMock('/a')).toMatchObject({ code: 'fail' })
  expect(calls).toEqual([])
})
