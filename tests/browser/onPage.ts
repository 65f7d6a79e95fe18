import { setTimeout } from 'node:timers/promises'
import type { CDPSession, Locator, Page } from 'playwright-core'
import type { PagePath } from '../../src/pages'
import { lookFirst } from './pace'

/** What a learner does and sees on the top page. */
export interface PageSteps {
  /** Waits until the page with this path is on top. */
  at: (path: PagePath) => Promise<void>
  /** Taps an element of the top page that has exactly this text or label. */
  tap: (target: string | RegExp | Locator) => Promise<void>
  /**
   * Taps like `tap`, and again `apart` milliseconds later at the same spot, whatever is there by
   * then. Pages slide in the meantime, so set the journey's `atLearnersPace`.
   */
  tapTwice: (target: string | RegExp | Locator, apart: number) => Promise<void>
  /** Waits until the text shows on the top page. */
  see: (text: string | RegExp) => Promise<void>
  /** Waits until the text no longer shows. */
  gone: (text: string | RegExp) => Promise<void>
  /** Fills the field with this placeholder or label. */
  fill: (field: string, text: string) => Promise<void>
}

/**
 * The pages below the top one stay drawn, and so do closed pages and sheets until they have slid
 * away. This excludes them, because nobody can tap them. It checks the ancestors of the found
 * elements, because a filter over the whole document takes four times as long.
 */
const onTop =
  'xpath=self::*[not(ancestor::*[contains(@class, "-leave-active") or @id="still" or ' +
  'contains(concat(" ", @class, " "), " covered ")])]'

/** A sheet often has the same name as a button that opens or answers it. */
const noSheet = 'xpath=self::*[not(@role="dialog")]'

export const topPage = (page: Page, path?: PagePath) =>
  page.locator(`[data-page${path ? `="${path.slice(1)}"` : ''}]:not(.covered, .page-leave-active)`)

/** The query of the top page. */
export const queryOf = (page: Page) => Object.fromEntries(new URL(page.url()).searchParams)

export function stepsOn(page: Page, mouse: boolean): PageSteps {
  const showing = (text: string | RegExp) =>
    page.getByText(text, { exact: true }).locator(onTop).filter({ visible: true })
  const labelled = (text: string | RegExp) =>
    page.getByLabel(text, { exact: true }).locator(onTop).locator(noSheet).filter({ visible: true })

  const find = (target: string | RegExp | Locator) =>
    typeof target === 'string' || target instanceof RegExp
      ? showing(target).or(labelled(target))
      : target
  const press = (found: Locator, options?: { trial: boolean }) =>
    mouse ? found.click(options) : found.tap(options)
  const settle = (found: Locator) => press(found, { trial: true })

  return {
    at: (path) => topPage(page, path).waitFor(),
    async tap(target) {
      const found = find(target)
      await lookFirst(found, () => settle(found))
      await press(found)
    },
    async tapTwice(target, apart) {
      const found = find(target)
      // It must lie still, with nothing over it.
      await settle(found)
      await lookFirst(found, () => settle(found))
      const { x, y, width, height } = (await found.boundingBox())!
      await pressTwice(page, { x: x + width / 2, y: y + height / 2 }, apart)
    },
    see: (text) => showing(text).first().waitFor(),
    gone: (text) => showing(text).first().waitFor({ state: 'hidden' }),
    async fill(field, text) {
      const placeholder = page.getByPlaceholder(field, { exact: true }).locator(onTop)
      await placeholder.or(labelled(field)).fill(text)
    },
  }
}

/** An impatient finger does not wait until the app has handled the first tap. */
export async function pressTwice(page: Page, spot: Spot, apart: number) {
  const phone = await page.context().newCDPSession(page)
  const begun = Date.now()
  const press = async (after: number) => {
    await setTimeout(after)
    await pressAt(phone, spot, begun + after)
  }
  await Promise.all([press(0), press(apart)])
  await phone.detach()
}

interface Spot {
  x: number
  y: number
}

/** The tap carries its own time, because on a busy machine it reaches the page later. */
export const pressAt = (phone: CDPSession, spot: Spot, time: number) =>
  Promise.all([
    phone.send('Input.dispatchTouchEvent', {
      type: 'touchStart',
      touchPoints: [spot],
      timestamp: time / 1000,
    }),
    phone.send('Input.dispatchTouchEvent', {
      type: 'touchEnd',
      touchPoints: [],
      timestamp: time / 1000,
    }),
  ])
