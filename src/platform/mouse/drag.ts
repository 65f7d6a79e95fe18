import type { Draggable } from './draggable'

/** In points: a shorter move still counts as a click. */
const slack = 8

/**
 * Treats one press of the mouse as the browser treats a finger: the page gets touch events, and a
 * sideways move that nobody handles scrolls the row under it.
 */
export function beginDrag(press: PointerEvent, { wantsTouches, row }: Draggable) {
  const rowStart = row?.scrollLeft ?? 0
  let hasMoved = false
  let scrolled: Element | undefined

  /** Returns true when a listener handled it. A computer's browser may lack `TouchEvent`. */
  function touch(type: string, { clientX, clientY }: PointerEvent) {
    if (!wantsTouches) return false
    const event = new Event(type, { bubbles: true, cancelable: true })
    const touches = type === 'touchend' ? [] : [{ clientX, clientY }]
    return !press.target!.dispatchEvent(Object.assign(event, { touches }))
  }

  touch('touchstart', press)
  return {
    hasMoved: () => hasMoved,
    move(event: PointerEvent) {
      const [across, down] = [event.clientX - press.clientX, event.clientY - press.clientY]
      if (!hasMoved && Math.hypot(across, down) < slack) return
      const isTaken = !scrolled && touch('touchmove', event)
      if (!hasMoved && !isTaken && Math.abs(across) > Math.abs(down)) scrolled = row
      hasMoved = true
      if (!scrolled) return
      scrolled.scrollLeft = rowStart - across
      // A wide table in a question scrolls, and the question stays.
      event.stopPropagation()
    },
    end: (event: PointerEvent) => void touch('touchend', event),
  }
}
