import { setTimeout } from 'node:timers/promises'
import type { Locator } from 'playwright-core'

declare global {
  interface Window {
    lastPress?: { x: number; y: number; time: number; on: EventTarget | null }
    /** When `lookFirst` found a button at the spot of the last tap. */
    foundAt?: WeakMap<Element, number>
  }
}

/** Runs in the browser before anything else. */
export function rememberPresses() {
  const remember = ({ clientX: x, clientY: y, target: on }: PointerEvent) => {
    window.lastPress = { x, y, time: performance.now(), on }
    window.foundAt = new WeakMap()
  }
  addEventListener('pointerdown', remember, true)
}

/**
 * A learner who taps the same spot again, and means what lies there now, looks at it first. So this
 * waits as long as a look takes. `settle` waits until the element lies still, because anything that
 * slides in only reaches the spot then.
 */
export async function lookFirst(found: Locator, settle: () => Promise<unknown>) {
  let pause = await found.evaluate(pauseBefore)
  if (pause === undefined) {
    await settle()
    pause = await found.evaluate(pauseBefore)
  }
  // The clock of a page may be behind if a journey controls it.
  for (let looks = 0; pause && looks < 5; looks++) {
    await setTimeout(pause)
    pause = await found.evaluate(pauseBefore)
  }
}

/**
 * Runs in the browser. Returns undefined for an element that may still slide to the spot of the
 * last tap.
 */
function pauseBefore(element: Element) {
  const { lastPress: last, foundAt } = window
  if (!last || !foundAt) return 0
  // The button of a deed ignores taps until it has been in place for a while.
  const deed = element.closest('.van-button, [data-deed]')
  const isNew = deed && !deed.contains(last.on as Node)
  if (!isNew && performance.now() - last.time > 700) return 0
  const { left, top, width, height } = element.getBoundingClientRect()
  if (Math.hypot(left + width / 2 - last.x, top + height / 2 - last.y) > 40) return undefined
  if (isNew && !foundAt.has(deed)) foundAt.set(deed, performance.now())
  const since = isNew ? foundAt.get(deed)! : last.time
  return Math.max(0, since + 700 - performance.now())
}
