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
  const { left, top, width, height } = element.getBoundingClientRect()
  const last = window.lastPress
  const rest = last ? last.time + 700 - performance.now() : 0
  if (!last || rest <= 0) return 0
  return Math.hypot(left + width / 2 - last.x, top + height / 2 - last.y) > 40 ? undefined : rest
}
