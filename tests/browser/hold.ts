import type { Page } from 'playwright-core'

interface What {
  /** The service acts on the call at once, and only its answer waits. */
  heard?: boolean
  /** How many calls are held; all of them when left out. */
  times?: number
}

/** Holds what the app asks for at this address until the function that comes back is called. */
export async function hold(page: Page, address: string | RegExp, { heard, times }: What = {}) {
  let letThrough = () => {}
  const released = new Promise<void>((resolve) => (letThrough = resolve))
  await page.route(
    address,
    async (route) => {
      const response = heard ? await route.fetch() : undefined
      await released
      await (response ? route.fulfill({ response }) : route.continue())
    },
    { times },
  )
  return letThrough
}
