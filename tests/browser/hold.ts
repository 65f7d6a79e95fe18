import type { Page, Request } from 'playwright-core'

interface What {
  /** The service acts on the call at once, and only its answer waits. */
  heard?: boolean
  /** How many calls are held; all of them when left out. */
  times?: number
}

/**
 * Holds what the app asks for at paths that begin like this, or at addresses like a pattern, until
 * the function that comes back is called. That one ends when the page has heard the answers.
 */
export async function hold(page: Page, path: string | RegExp, { heard, times }: What = {}) {
  let letThrough = () => {}
  const released = new Promise<void>((resolve) => (letThrough = resolve))
  const held: Request[] = []
  await page.route(
    typeof path === 'string' ? ({ pathname }) => pathname.startsWith(path) : path,
    async (route) => {
      held.push(route.request())
      // An answer may be ordered to be lost.
      const response = heard && (await route.fetch().catch(() => null))
      await released
      if (response === null) await route.abort()
      else await (response ? route.fulfill({ response }) : route.continue())
    },
    { times },
  )
  return async () => {
    letThrough()
    for (const request of held) await hasHeard(page, request)
  }
}

/** Ends when the page has heard the next answer from an address, and has had time to act on it. */
export const nextAnswer = async (page: Page, address: RegExp) =>
  hasHeard(page, await page.waitForRequest(address))

async function hasHeard(page: Page, request: Request) {
  // There is none for a page that was left meanwhile.
  await (await request.response())?.finished()
  await page.evaluate(() => new Promise(requestAnimationFrame))
}
