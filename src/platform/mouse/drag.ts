import type { Draggable } from './draggable'

/** In points: a hand that moves less than this still means a click. */
const slack = 8

/**
 * One press of the mouse, handled as the browser handles a finger: the page is told of a touch,
 * and a sideways move that nobody takes scrolls the row under it.
 */
export function beginDrag(press: PointerEvent, { wantsTouches, row }: Draggable) {
  const rowStart = row?.scrollLeft ?? 0
  let hasMoved = false
  let scrolled: Element | undefined

  /** True when a listener took it. A computer's browser may have no `TouchEvent` to make. */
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
