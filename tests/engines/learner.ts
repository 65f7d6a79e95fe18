import { setTimeout as pause } from 'node:timers/promises'
import { schoolAt } from '../browser/school'
import type { serveCopy } from '../browser/serveBuilt'
import { screen, type Driver, type Point } from './driver'
import { until } from './until'

/** A text or label, a selector, or a text among the elements that match a selector. */
type Target = string | { text?: string; selector: string }

type Site = Awaited<ReturnType<typeof serveCopy>>

export type Learner = ReturnType<typeof learnerWith>

/** What a person does with the app, in any engine. `inPage.js` finds the elements. */
export function learnerWith(driver: Driver, { address, publish }: Site) {
  const written = (target: Target) =>
    JSON.stringify(typeof target === 'string' ? { text: target } : target)
  const shows = (target: Target) => driver.evaluate<boolean>(`walk.shows(${written(target)})`)
  const see = (target: Target) => until(written(target), () => shows(target))
  const at = (path: string) => see({ selector: `[data-page="${path.slice(1)}"]` })

  /** Pages and sheets move here as they do on a phone, so a finger waits until they rest. */
  async function restingPlace(target: Target) {
    const look = () => driver.evaluate<Point | undefined>(`walk.placeOf(${written(target)})`)
    const before = await look()
    await pause(200)
    return String(before) === String(await look()) ? before : undefined
  }
  const reach = (target: Target) =>
    until(`${written(target)} within reach`, () => restingPlace(target))

  let last: Point = [-Infinity, -Infinity]
  let lastTime = 0
  async function tap(target: Target) {
    const spot = await reach(target)
    // A learner who taps the same spot again, and means what lies there now, looks at it first.
    if (Math.hypot(spot[0] - last[0], spot[1] - last[1]) < 40)
      await pause(lastTime + 700 - performance.now())
    await driver.tap(spot)
    last = spot
    lastTime = performance.now()
  }

  return {
    ...driver,
    school: schoolAt(address, {}, () => {}),
    publish,
    shows,
    see,
    at,
    reach,
    tap,
    gone: (target: Target) =>
      until(`the end of ${written(target)}`, async () => !(await shows(target))),
    /** Follows a link to the app, in the same tab. */
    open: (path = '/') => driver.goTo(`${address}/mobile${path}`),
    async fill(field: string, text: string) {
      await tap({ text: field, selector: 'input, textarea' })
      await driver.type(text)
    },
    /** Swipes from right to left, as if turning a page. */
    swipeOn: () =>
      driver.swipe([0.9, 0.8, 0.6, 0.4, 0.2].map((x) => [screen.width * x, screen.height / 2])),
    takeFaults: () => driver.evaluate<string[]>('walk.takeFaults()'),
  }
}
