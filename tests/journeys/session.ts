import { expect, journey } from '../browser/journey'

const home = '/api-pro/school/org/getHomeTemplate'
const share = '/api-shop/front/share'

journey('A link signs a member in, and its token leaves the address', async (help) => {
  const { page, open, remember, signedIn, school } = help
  await signedIn()
  await open()
  await page.waitForLoadState('networkidle')
  const { authorization } = (await school.requests(share)).at(-1)!.headers

  // Another phone, on which somebody else has signed in before.
  await remember({ startFlag: true, token: 'other', refresh_token: 'r', userInfo: { userId: 9 } })
  await open(`/?token=${authorization!.replace('Bearer ', '')}&memberId=1001&curMajorId=12`)
  expect(page.url()).not.toContain('token')
  await page.waitForLoadState('networkidle')
  expect((await school.requests(share)).at(-1)!.headers.authorization).toBe(authorization)
  expect((await school.requests(home)).at(-1)!.query.specialtyId).toBe('12')
})

journey('After a day away the sign-in is renewed before the page asks again', async (help) => {
  const { page, open, signedIn, school } = help
  await signedIn()
  await open()
  await page.waitForLoadState('networkidle')
  await school.reset()

  await page.evaluate(() => {
    const turn = (state: string) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
    turn('hidden')
    const later = Date.now() + 23.5 * 3600 * 1000
    Date.now = () => later
    turn('visible')
  })
  await expect.poll(() => school.requests(home)).not.toHaveLength(0)
  const calls = await school.requests('/')
  expect(calls[0]!.path).toBe('/auth/oauth/token')
  const tokens = calls.map(({ headers }) => headers.authorization).filter(Boolean)
  expect(new Set(tokens).size).toBe(1)
})
