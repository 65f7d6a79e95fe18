export interface Point {
  x: number
  y: number
}

/** A slow phone may report a touch long after it happened. */
export interface Touch extends Point {
  time: number
}

/**
 * The position of a finger or the mouse in the element's own directions. Unlike screen positions,
 * offsets are right for a player that is rotated in a portrait window.
 */
const touchOf = ({ offsetX, offsetY, timeStamp }: PointerEvent): Touch => ({
  x: offsetX,
  y: offsetY,
  time: timeStamp,
})

interface Follower {
  down(touch: Touch, element: HTMLElement): void
  move(touch: Touch): void
  up(touch: Touch): void
  /** The system has interrupted the touch. */
  cancel(): void
}

/**
 * Listeners that follow one pointer from down to up. The element's children must not catch the
 * events.
 */
export function followPointer({ down, move, up, cancel }: Follower) {
  let followed: number | undefined
  const ending = (end: (touch: Touch) => void) => (event: PointerEvent) => {
    if (event.pointerId !== followed) return
    followed = undefined
    end(touchOf(event))
  }
  return {
    pointerdown(event: PointerEvent) {
      if (!event.isPrimary || event.button !== 0) return
      const element = event.currentTarget as HTMLElement
      followed = event.pointerId
      element.setPointerCapture(followed)
      down(touchOf(event), element)
    },
    pointermove: (event: PointerEvent) => event.pointerId === followed && move(touchOf(event)),
    pointerup: ending(up),
    pointercancel: ending(cancel),
    // Otherwise the click after a tap would hit the bar that the tap has just opened.
    touchend: (event: TouchEvent) => event.cancelable && event.preventDefault(),
  }
}
