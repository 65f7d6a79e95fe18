import type { Page, Request } from 'playwright-core'

interface What {
  /** Lets the service handle the request at once, and holds only its answer. */
  heard?: boolean
  /** How many requests to hold. Holds all of them if left out. */
  times?: number
}

/**
 * Holds the app's requests to paths that begin like this, or to addresses that match a pattern. The
 * returned function releases them, and resolves when the page has received the answers.
 */
export async function hold(page: Page, path: string | RegExp, { heard, times }: What = {}) {
  let letThrough = () => {}
  const released = new Promise<void>((resolve) => (letThrough = resolve))
  const held: Request[] = []
  await page.route(
    typeof path === 'string' ? ({ pathname }) => pathname.startsWith(path) : path,
    async (route) => {
      held.push(route.request())
      // The journey may have ordered that the answer gets lost.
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

/**
 * Resolves when the page has received the next answer from an address, and has had time to act on
 * it.
 */
export const nextAnswer = async (page: Page, address: RegExp) =>
  hasHeard(page, await page.waitForRequest(address))

async function hasHeard(page: Page, request: Request) {
  // There is no response if the page was left in the meantime.
  await (await request.response())?.finished()
  await page.evaluate(() => new Promise(requestAnimationFrame))
}
