/*
 * Checks how a sign-in begins from a link and how it is renewed after a long absence, judged by
 * the tokens on the requests that reach the school. Both journeys first let the app make its usual
 * calls and then reset the school, so that what is found afterwards belongs to the step under
 * test.
 */
import { expect, journey } from '../browser/journey'

const home = '/api-pro/school/org/getHomeTemplate'
const share = '/api-shop/front/share'
const tokens = '/auth/oauth/token'

journey('A link signs a member in, and its token leaves the address', async (help) => {
  const { page, open, remember, signedIn, school } = help
  const lastCall = async (path: string) => (await school.requests(path)).at(-1)
  await signedIn()
  await open()
  // The token is read from this request's header, so the request must have been made first.
  await expect.poll(() => lastCall(share)).toBeDefined()
  const { authorization } = (await lastCall(share))!.headers

  // Another phone, on which somebody else has signed in before.
  await remember({ startFlag: true, token: 'other', refresh_token: 'r', userInfo: { userId: 9 } })
  await school.reset()
  await open(`/?token=${authorization!.replace('Bearer ', '')}&memberId=1001&curMajorId=12`)
  expect(page.url()).not.toContain('token')
  await expect.poll(async () => (await lastCall(home))?.query.specialtyId).toBe('12')
  await expect.poll(async () => (await lastCall(share))?.headers.authorization).toBe(authorization)
})

journey('After a day away the sign-in is renewed before the page asks again', async (help) => {
  const { page, open, signedIn, school } = help
  await signedIn()
  await open()
  await expect.poll(() => school.requests(home)).not.toHaveLength(0)
  await school.reset()

  await page.evaluate(() => {
    const turn = (state: string) => {
      // The browser's own property cannot be assigned, so it is defined anew on the document, and
      // configurable so that the second turn can do it again.
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
    turn('hidden')
    // The time jumps by 23.5 hours while the page is hidden, so the app meets the gap when it
    // becomes visible.
    const later = Date.now() + 23.5 * 3600 * 1000
    Date.now = () => later
    turn('visible')
  })
  await expect.poll(() => school.requests(home)).not.toHaveLength(0)
  const calls = await school.requests('/')
  const renewal = calls.findIndex(({ path }) => path === tokens)
  expect(renewal).toBeGreaterThanOrEqual(0)
  // Both searches find the first match, so no request for the home page may come before the
  // renewal.
  expect(calls.findIndex(({ path }) => path === home)).toBeGreaterThan(renewal)
  const used = calls
    .slice(renewal)
    .map(({ headers }) => headers.authorization?.replace('Bearer ', ''))
  // From the renewal on, calls that carry a token must all carry the same one. Calls without a
  // token are left out.
  expect(new Set(used.filter(Boolean)).size).toBe(1)
})
