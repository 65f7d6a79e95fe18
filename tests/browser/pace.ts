import { setTimeout } from 'node:timers/promises'
import type { Locator } from 'playwright-core'

declare global {
  interface Window {
    lastPress?: { x: number; y: number; time: number }
  }
}

/** Runs in the browser, before anything else does. */
export function rememberPresses() {
  const remember = ({ clientX: x, clientY: y }: PointerEvent) =>
    void (window.lastPress = { x, y, time: performance.now() })
  addEventListener('pointerdown', remember, true)
}

/**
 * Whoever taps at the same spot again, and means what lies there now, has looked at it first.
 * `settle` waits until it lies still: what slides in begins out of view.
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

/** Runs in the browser. Undefined for what is out of view. */
function pauseBefore(element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect()
  const [x, y] = [left + width / 2, top + height / 2]
  if (x < 0 || y < 0 || x > innerWidth || y > innerHeight) return undefined
  const last = window.lastPress
  if (!last || Math.hypot(x - last.x, y - last.y) > 40) return 0
  return Math.max(0, last.time + 700 - performance.now())
}
