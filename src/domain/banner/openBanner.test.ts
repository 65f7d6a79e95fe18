/*
 * Checks which address a tap on a banner finally opens for a signed-in member. One spy stands in
 * for both page navigation and the system opener, so a case proves the address but not which route
 * it took.
 */
import { expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { openBanner } from './openBanner'

/**
 * Hoisted because `vi.mock` factories run before ordinary constants are initialised.
 */
const opened = vi.hoisted(() => vi.fn())
vi.mock('@/platform/pages/navigate', () => ({ navigateTo: opened, openPath: opened }))
vi.mock('@/platform/runtime', () => ({ openInSystem: opened }))

const webPage = '/packages/home/pages/adDetail/web/h5?url='

test.each([
  [' https://a.example/?b=1', `${webPage}https://a.example/?b=1`],
  ['www.a.example', `${webPage}https://www.a.example`],
  ['http：//a.example', `${webPage}http://a.example`],
  ['\u200Bhttps://a.example', `${webPage}https://a.example`],
  ['/views/exam/home/home ', '/views/exam/home/home'],
  ['/views/me/me?id=1&inviteeId=2&spread=2', '/views/me/me?id=1'],
  ['upload/a.pdf', new URL('/upload/a.pdf', location.origin).href],
])('A tap on a banner with the typed address "%s" opens %s', async (typed, address) => {
  await startPhone({ token: 't', userInfo: { userId: 1 } })
  openBanner(typed)
  expect(opened).toHaveBeenLastCalledWith(address)
})
