import type { Point, Touch } from './pointer'

interface GestureListeners {
  tap(): void
  /** The distance to the right since the touch began, as a share of the surface's width. */
  across(share: number): void
  /** The distance upwards since the touch began, in pixels, and the half in which it began. */
  upwards(pixels: number, half: 'left' | 'right'): void
  /** `isLifted` is false when the system interrupted the swipe. */
  swipeEnd(isLifted: boolean): void
}

const slack = 5
const doubleTap = 300
const longPress = 1000

/** Distinguishes taps from swipes. A swipe keeps its first direction. */
export function recogniseGestures(on: GestureListeners) {
  let start = { x: 0, y: 0, width: 0, time: 0 }
  let axis: 'horizontal' | 'vertical' | undefined
  let lastEnd = -Infinity

  return {
    down(touch: Touch, { clientWidth }: { clientWidth: number }) {
      start = { ...touch, width: clientWidth }
      axis = undefined
    },
    move({ x, y }: Point) {
      const [right, up] = [x - start.x, start.y - y]
      if (Math.abs(right) > Math.max(slack, Math.abs(up))) axis ??= 'horizontal'
      if (Math.abs(up) > Math.max(slack, Math.abs(right))) axis ??= 'vertical'
      if (axis === 'horizontal') on.across(right / start.width)
      if (axis === 'vertical') on.upwards(up, start.x < start.width / 2 ? 'left' : 'right')
    },
    up({ time }: Pick<Touch, 'time'>) {
      if (axis) on.swipeEnd(true)
      else if (time - lastEnd > doubleTap && time - start.time < longPress) on.tap()
      lastEnd = time
    },
    cancel: () => axis && on.swipeEnd(false),
  }
}
