import type { Page, Request } from 'playwright-core'

/** Collects errors in the windows of one phone, even if nothing on the screen looks wrong. */
export function watchErrors() {
  const seen: string[] = []
  // The browser requests an icon by itself if a page names none, even without a network.
  const icon = /\/favicon\.\w+$/
  // `settle` cancels its trial touch, even while the list that it has moved is still scrolling.
  const touchOnTrial = /^Ignored attempt to cancel a touchstart event/
  const allowed = [icon, touchOnTrial]
  const expected: RegExp[] = []
  const answered: Request[] = []
  return {
    watch(page: Page) {
      page.on('requestfinished', (request) => answered.push(request))
      page.on('pageerror', (error) => seen.push(error.stack || String(error)))
      page.on('console', (message) => {
        if (message.type() === 'error') seen.push(`${message.text()} ${message.location().url}`)
      })
    },
    allow: (pattern: RegExp) => void allowed.push(pattern),
    expect: (pattern: RegExp) => void expected.push(pattern),
    /** The errors that nobody expected, and the expected ones that never came. */
    faults: () => [
      ...seen.filter((text) => ![...allowed, ...expected].some((pattern) => pattern.test(text))),
      ...expected
        .filter((pattern) => !seen.some((text) => pattern.test(text)))
        .map((pattern) => `Expected an error like ${pattern}, and none came`),
    ],
    /** What the school has refused since the app was last loaded. */
    refusals: async () => new Set((await Promise.all(answered.map(refusalOf))).flat()),
  }
}

/** The school often refuses with status 200 and a reason in the body, which is no error. */
async function refusalOf(request: Request) {
  if (!['fetch', 'xhr'].includes(request.resourceType())) return []
  const response = await request.response()
  const answer = await response?.json().catch(() => null)
  if ([undefined, 0, 200].includes(answer?.code)) return []
  return [
    `The school refused ${request.method()} ${new URL(request.url()).pathname}: ${answer.msg ?? answer.code}`,
  ]
}
