import type { Browser, Page } from 'playwright-core'
import { watchErrors } from './errors'
import { stepsOn, topPage, type PageSteps } from './onPage'
import { rememberPresses } from './pace'

/** What a phone remembers from earlier runs, unless a journey says otherwise. */
export const usedBefore = { startFlag: true }

export interface Phone extends PageSteps {
  page: Page
  /** Starts the app anew at an address such as "/packages/home/pages/news/news?id=1". */
  open: (address?: string) => Promise<void>
  /** Replaces the phone's key-value storage for the next start. */
  remember: (values: Record<string, unknown>) => Promise<void>
  /** Allows an error on the console or the page. The journey fails if it never comes. */
  expectError: (pattern: RegExp) => void
  /** Another window of the same phone, in which nothing is open yet. */
  anotherWindow: () => Promise<Phone>
}

export interface PhoneOptions {
  /**
   * Allow them only if the journey is about them: requests that pass through a service worker
   * cannot be intercepted.
   */
  serviceWorkers?: 'allow' | 'block'
  /** Opens a computer's window of 1280 × 800 instead of a phone. `tap` then clicks. */
  mouse?: boolean
  /** The address of the app, if it differs from that of the other journeys. */
  address?: string
  /** Lets pages slide and wheels glide as slowly as for a learner. */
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
 * What a window shows before the app. The storage belongs to the address, so it can be written from
 * here. Any file would do.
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
  // Keeps a development server from replacing code during a journey.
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

/** Runs in the browser. Makes transitions four times as fast, so that there is less to wait for. */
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

/** Runs in the browser. The app reads its storage from there at its start. */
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
