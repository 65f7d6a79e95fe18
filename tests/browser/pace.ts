import { setTimeout } from 'node:timers/promises'
import type { Locator } from 'playwright-core'

declare global {
  interface Window {
    lastPress?: { x: number; y: number; time: number; on: EventTarget | null }
    /** When `lookFirst` has come upon a button where the last tap was. */
    foundAt?: WeakMap<Element, number>
  }
}

/** Runs in the browser, before anything else does. */
export function rememberPresses() {
  const remember = ({ clientX: x, clientY: y, target: on }: PointerEvent) => {
    window.lastPress = { x, y, time: performance.now(), on }
    window.foundAt = new WeakMap()
  }
  addEventListener('pointerdown', remember, true)
}

/**
 * Whoever taps at the same spot again, and means what lies there now, has looked at it first.
 * `settle` waits until it lies still: what slides in comes to the spot only then.
 */
export async function lookFirst(found: Locator, settle: () => Promise<unknown>) {
  let pause = await found.evaluate(pauseBefore)
  if (pause === undefined) {
    await settle()
    pause = await found.evaluate(pauseBefore)
  }
  // A page whose clock a journey has taken over may be behind.
  for (let looks = 0; pause && looks < 5; looks++) {
    await setTimeout(pause)
    pause = await found.evaluate(pauseBefore)
  }
}

/** Runs in the browser. Undefined for what may still slide to where the last tap was. */
function pauseBefore(element: Element) {
  const { lastPress: last, foundAt } = window
  if (!last || !foundAt) return 0
  // A deed's button takes no tap before it has lain there for a while.
  const deed = element.closest('.van-button, [data-deed]')
  const isNew = deed && !deed.contains(last.on as Node)
  if (!isNew && performance.now() - last.time > 700) return 0
  const { left, top, width, height } = element.getBoundingClientRect()
  if (Math.hypot(left + width / 2 - last.x, top + height / 2 - last.y) > 40) return undefined
  if (isNew && !foundAt.has(deed)) foundAt.set(deed, performance.now())
  const since = isNew ? foundAt.get(deed)! : last.time
  return Math.max(0, since + 700 - performance.now())
}
