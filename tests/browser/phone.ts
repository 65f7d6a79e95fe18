import type { Browser, Locator, Page } from 'playwright-core'

/** What a phone remembers from earlier runs unless a journey says otherwise. */
export const usedBefore = { startFlag: true }

export interface Phone {
  page: Page
  /** Opens an address of the app, as "/packages/home/pages/news/news?id=1", in a fresh start. */
  open: (address?: string) => Promise<void>
  /** Waits until the page registered under this path is on top. */
  at: (path: string) => Promise<void>
  /** Taps what shows exactly this text, or is labelled so, on the page on top. */
  tap: (target: string | RegExp | Locator) => Promise<void>
  /** Waits until the text shows on the page on top. */
  see: (text: string | RegExp) => Promise<void>
  /** Waits until the text no longer shows. */
  gone: (text: string | RegExp) => Promise<void>
  /** Fills the field with this placeholder or label. */
  fill: (field: string, text: string) => Promise<void>
  /** The phone's key-value storage as the next start will find it; replaces what was there. */
  remember: (values: Record<string, unknown>) => Promise<void>
  /** Allows an error on the console or the page; the journey fails when it never comes. */
  expectError: (pattern: RegExp) => void
}

export interface PhoneOptions {
  /** Allow it only where it is the subject: calls that pass one cannot be intercepted. */
  serviceWorkers?: 'allow' | 'block'
  /** A computer's window of 1280 × 800 in place of the phone: `tap` clicks. */
  mouse?: boolean
  /** Lets pages slide and wheels glide, as they do for most learners. */
  motion?: boolean
}

const phoneScreen = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
}
const computerScreen = { viewport: { width: 1280, height: 800 } }

export async function openPhone(
  browser: Browser,
  address: string,
  headers: Record<string, string>,
  { serviceWorkers = 'block', mouse = false, motion = false }: PhoneOptions = {},
) {
  const context = await browser.newContext({
    baseURL: address,
    ...(mouse ? computerScreen : phoneScreen),
    // Nothing to wait for while pages slide.
    reducedMotion: motion ? 'no-preference' : 'reduce',
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    extraHTTPHeaders: headers,
    serviceWorkers,
  })
  context.setDefaultTimeout(20_000)
  // A development server must not exchange code under a journey.
  await context.routeWebSocket(/.*/, () => {})
  const page = await context.newPage()
  const errors = watchErrors(page)

  // Pages under the top one stay drawn, and closed ones until they have slid away.
  // The same goes for sheets: what is leaving is no longer there to be tapped.
  const onTop = page.locator(':not(.covered *, [class*="-leave-active"] *, #still *)')
  const topPage = (path = '') =>
    page.locator(`[data-page${path && `="${path.slice(1)}"`}]:not(.covered, .page-leave-active)`)
  const showing = (text: string | RegExp) =>
    page.getByText(text, { exact: true }).and(onTop).filter({ visible: true })
  // A sheet often has the name of a button that opens or answers it.
  const noSheet = page.locator(':not([role=dialog])')
  const labelled = (text: string | RegExp) =>
    page.getByLabel(text, { exact: true }).and(onTop).and(noSheet).filter({ visible: true })

  let hasMemory = false
  const remember = async (values: Record<string, unknown>) => {
    // Any file of the app's own address will do: the storage belongs to the address.
    const besides = await context.newPage()
    await besides.goto('/mobile/favicon.svg')
    await besides.evaluate(writeStorage, values)
    await besides.close()
    hasMemory = true
  }

  const phone: Phone = {
    page,
    remember,
    expectError: errors.expect,
    async open(path = '/') {
      if (!hasMemory) await remember(usedBefore)
      await page.goto(`/mobile${path}`)
      await topPage().waitFor()
    },
    at: (path) => topPage(path).waitFor(),
    async tap(target) {
      const found =
        typeof target === 'string' || target instanceof RegExp
          ? showing(target).or(labelled(target))
          : target
      await (mouse ? found.click() : found.tap())
    },
    see: (text) => showing(text).first().waitFor(),
    gone: (text) => showing(text).first().waitFor({ state: 'hidden' }),
    async fill(field, text) {
      const placeholder = page.getByPlaceholder(field, { exact: true }).and(onTop)
      await placeholder.or(labelled(field)).fill(text)
    },
  }
  return { phone, context, errors }
}

/** Runs in the browser. The app reads its storage from there when it starts. */
function writeStorage(values: Record<string, unknown>) {
  return new Promise<void>((resolve, reject) => {
    const opening = indexedDB.open('learner')
    opening.addEventListener('upgradeneeded', () => opening.result.createObjectStore('storage'))
    opening.addEventListener('error', () => reject(opening.error))
    opening.addEventListener('success', () => {
      const writing = opening.result.transaction('storage', 'readwrite')
      const storage = writing.objectStore('storage')
      storage.clear()
      localStorage.removeItem('lastWords')
      for (const [key, value] of Object.entries(values)) storage.put(JSON.stringify(value), key)
      writing.addEventListener('error', () => reject(writing.error))
      writing.addEventListener('complete', () => {
        opening.result.close()
        resolve()
      })
    })
  })
}

function watchErrors(page: Page) {
  const seen: string[] = []
  const allowed: RegExp[] = []
  const expected: RegExp[] = []
  page.on('pageerror', (error) => seen.push(error.stack ?? error.message))
  page.on('console', (message) => {
    if (message.type() === 'error') seen.push(`${message.text()} ${message.location().url}`)
  })
  return {
    allow: (pattern: RegExp) => void allowed.push(pattern),
    expect: (pattern: RegExp) => void expected.push(pattern),
    /** What went wrong without being expected, and what was expected and never came. */
    faults: () => [
      ...seen.filter((text) => ![...allowed, ...expected].some((pattern) => pattern.test(text))),
      ...expected
        .filter((pattern) => !seen.some((text) => pattern.test(text)))
        .map((pattern) => `Expected an error like ${pattern}, and none came`),
    ],
  }
}
