import { setTimeout } from 'node:timers/promises'
import type { Locator, Page } from 'playwright-core'

/** What a learner does and sees on the page on top. */
export interface PageSteps {
  /** Waits until the page registered under this path is on top. */
  at: (path: string) => Promise<void>
  /** Taps what shows exactly this text, or is labelled so, on the page on top. */
  tap: (target: string | RegExp | Locator) => Promise<void>
  /**
   * Taps as `tap` does, and so many milliseconds later once more at the same spot, whatever lies
   * there by then. Most learners see pages slide meanwhile: set the journey's `motion`.
   */
  tapTwice: (target: string | RegExp | Locator, apart: number) => Promise<void>
  /** Waits until the text shows on the page on top. */
  see: (text: string | RegExp) => Promise<void>
  /** Waits until the text no longer shows. */
  gone: (text: string | RegExp) => Promise<void>
  /** Fills the field with this placeholder or label. */
  fill: (field: string, text: string) => Promise<void>
}

/**
 * Pages under the top one stay drawn, and closed ones until they have slid away. The same goes for
 * sheets: what is leaving is no longer there to be tapped. This looks at the ancestors of what was
 * found, since a filter over the whole document takes four times as long.
 */
const onTop =
  'xpath=self::*[not(ancestor::*[contains(@class, "-leave-active") or @id="still" or ' +
  'contains(concat(" ", @class, " "), " covered ")])]'

type Spot = readonly [x: number, y: number]
type Box = NonNullable<Awaited<ReturnType<Locator['boundingBox']>>>

const middleOf = ({ x, y, width, height }: Box): Spot => [x + width / 2, y + height / 2]

/** Who taps at the same spot again, and means what lies there now, has looked at it first. */
function personsPace() {
  let last: Spot = [-Infinity, -Infinity]
  let lastTime = 0
  return async (spot: Spot, tap: () => Promise<unknown>) => {
    const isSameSpot = Math.hypot(spot[0] - last[0], spot[1] - last[1]) < 40
    if (isSameSpot) await setTimeout(lastTime + 650 - performance.now())
    await tap()
    last = spot
    lastTime = performance.now()
  }
}

/** A sheet often has the name of a button that opens or answers it. */
const noSheet = 'xpath=self::*[not(@role="dialog")]'

export const topPage = (page: Page, path = '') =>
  page.locator(`[data-page${path && `="${path.slice(1)}"`}]:not(.covered, .page-leave-active)`)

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
  const atPersonsPace = personsPace()

  /** Where it lies still, in view and with nothing over it. */
  async function spotOf(found: Locator) {
    await press(found, { trial: true })
    return middleOf((await found.boundingBox())!)
  }
  /** The same without a wait for what is in view: a sheet or page that comes is not, at first. */
  async function quickSpotOf(found: Locator) {
    const box = await found.boundingBox()
    const { width, height } = page.viewportSize()!
    const [x, y] = box ? middleOf(box) : [-1, -1]
    return x > 0 && x < width && y > 0 && y < height ? ([x, y] as const) : spotOf(found)
  }

  return {
    at: (path) => topPage(page, path).waitFor(),
    async tap(target) {
      const found = find(target)
      await atPersonsPace(await quickSpotOf(found), () => press(found))
    },
    async tapTwice(target, apart) {
      const found = find(target)
      const spot = await spotOf(found)
      const pressSpot = () => (mouse ? page.mouse.click(...spot) : page.touchscreen.tap(...spot))
      // An impatient finger does not wait until the app has dealt with its first tap.
      await atPersonsPace(spot, () => Promise.all([pressSpot(), setTimeout(apart).then(pressSpot)]))
    },
    see: (text) => showing(text).first().waitFor(),
    gone: (text) => showing(text).first().waitFor({ state: 'hidden' }),
    async fill(field, text) {
      const placeholder = page.getByPlaceholder(field, { exact: true }).locator(onTop)
      await placeholder.or(labelled(field)).fill(text)
    },
  }
}
