import type { Browser, Page } from 'playwright-core'
import { watchErrors } from './errors'
import { stepsOn, topPage, type PageSteps } from './onPage'
import { rememberPresses } from './pace'

/** What a phone remembers from earlier runs unless a journey says otherwise. */
export const usedBefore = { startFlag: true }

export interface Phone extends PageSteps {
  page: Page
  /** Opens an address of the app, as "/packages/home/pages/news/news?id=1", in a fresh start. */
  open: (address?: string) => Promise<void>
  /** The phone's key-value storage as the next start will find it; replaces what was there. */
  remember: (values: Record<string, unknown>) => Promise<void>
  /** Allows an error on the console or the page; the journey fails when it never comes. */
  expectError: (pattern: RegExp) => void
  /** A further window of the same phone, in which nothing is open yet. */
  anotherWindow: () => Promise<Phone>
}

export interface PhoneOptions {
  /** Allow it only where it is the subject: calls that pass one cannot be intercepted. */
  serviceWorkers?: 'allow' | 'block'
  /** A computer's window of 1280 × 800 in place of the phone: `tap` clicks. */
  mouse?: boolean
  /** Where the app answers, if not where it does for all journeys. */
  address?: string
  /** Lets pages slide and wheels glide as slowly as they do for a learner. */
  atLearnersPace?: boolean
}

const phoneScreen = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
}
const computerScreen = { viewport: { width: 1280, height: 800 } }

/**
 * What a window shows before the app. From there its storage is written, which belongs to the
 * address: any file would do.
 */
export const beforeApp = '/mobile/favicon.svg'

export async function openPhone(
  browser: Browser,
  address: string,
  headers: Record<string, string>,
  { serviceWorkers = 'block', mouse = false, atLearnersPace = false }: PhoneOptions = {},
  errors = watchErrors(),
) {
  const context = await browser.newContext({
    baseURL: address,
    ...(mouse ? computerScreen : phoneScreen),
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    extraHTTPHeaders: headers,
    serviceWorkers,
  })
  context.setDefaultTimeout(20_000)
  await context.addInitScript(rememberPresses)
  if (!atLearnersPace) await context.addInitScript(hasten)
  // A development server must not exchange code under a journey.
  if (process.env.APP) await context.routeWebSocket(/.*/, () => {})
  let hasMemory = false

  const openWindow = async (): Promise<Phone> => {
    const page = await context.newPage()
    errors.watch(page)
    const remember = async (values: Record<string, unknown>) => {
      await page.goto(beforeApp)
      await page.evaluate(writeStorage, values)
      hasMemory = true
    }
    return {
      ...stepsOn(page, mouse),
      page,
      remember,
      expectError: errors.expect,
      anotherWindow: openWindow,
      async open(path = '/') {
        if (!hasMemory) await remember(usedBefore)
        await page.goto(`/mobile${path}`)
        await topPage(page).waitFor()
      },
    }
  }
  return { phone: await openWindow(), context }
}

/** Runs in the browser. In a quarter of a learner's time there is less to wait for. */
function hasten() {
  const quick = new CSSStyleSheet()
  quick.replaceSync(`:root, .player-stage {
    --quick: 50ms !important;
    --van-duration-base: 75ms !important;
    --van-duration-fast: 50ms !important;
    --player-slide: 75ms !important;
  }`)
  document.adoptedStyleSheets.push(quick)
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
