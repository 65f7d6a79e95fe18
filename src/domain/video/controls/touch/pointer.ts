export interface Point {
  x: number
  y: number
}

/**
 * Where a finger or the mouse is, in the element's own directions: offsets, unlike screen
 * positions, turn with a player that lies across an upright window.
 */
const pointOf = ({ offsetX, offsetY }: PointerEvent): Point => ({ x: offsetX, y: offsetY })

interface Follower {
  down(point: Point, element: HTMLElement): void
  move(point: Point): void
  up(point: Point): void
  /** The system has taken the touch away. */
  cancel(): void
}

/** Listeners that follow one pointer from down to up. The element's children must let it through. */
export function followPointer({ down, move, up, cancel }: Follower) {
  let followed: number | undefined
  const ending = (end: (point: Point) => void) => (event: PointerEvent) => {
    if (event.pointerId !== followed) return
    followed = undefined
    end(pointOf(event))
  }
  return {
    pointerdown(event: PointerEvent) {
      if (!event.isPrimary || event.button !== 0) return
      const element = event.currentTarget as HTMLElement
      followed = event.pointerId
      element.setPointerCapture(followed)
      down(pointOf(event), element)
    },
    pointermove: (event: PointerEvent) => event.pointerId === followed && move(pointOf(event)),
    pointerup: ending(up),
    pointercancel: ending(cancel),
    // The click that follows a tap would hit the bar that the tap has just brought.
    touchend: (event: TouchEvent) => event.cancelable && event.preventDefault(),
  }
}
