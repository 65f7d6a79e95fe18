import { wantsLessMotion } from './lessMotion'
import { scrollsAside } from './scrollsAside'

/** In points: a shorter move still counts as a tap. */
const slack = 10
/**
 * A page turns after this share of its width, at most after so many points, or after a quick flick.
 */
const turnsAt = { part: 0.25, points: 100 }
const flick = { points: 30, milliseconds: 250 }

interface Pages {
  /** Whether there is a page on that side, 1 or -1. Called just before it comes into sight. */
  canTurn: (step: number) => boolean
  /** Makes the neighbour the middle page, without animation. */
  turn: (step: number) => void
  /** How long the track takes to glide into place, in milliseconds. */
  duration?: number
}

/**
 * Lets a finger or the mouse pull the `track` sideways and turn its pages. When it is released, the
 * track glides into place. Call `glide` after turning a page in another way.
 */
export function swipePages(track: () => HTMLElement, { canTurn, turn, duration = 200 }: Pages) {
  let start: PointerEvent | undefined
  let isDrawn = false
  let offset = 0
  let gliding: Animation | undefined

  function glide(step: number) {
    const element = track()
    const from = offset + step * element.clientWidth
    start = undefined
    offset = 0
    element.style.transform = ''
    if (from && !wantsLessMotion())
      gliding = element.animate(
        { transform: [`translateX(${from}px)`, 'none'] },
        { duration, easing: 'ease-out' },
      )
  }

  const listeners = {
    pointerdown(event: PointerEvent) {
      if (!event.isPrimary) return
      isDrawn = false
      const selectsText =
        event.pointerType === 'mouse' && (event.target as Element).matches('input, textarea')
      start = event.button === 0 && !selectsText ? event : undefined
    },
    pointermove(event: PointerEvent) {
      if (event.pointerId !== start?.pointerId || !event.buttons) return
      const way = event.clientX - start.clientX
      if (!isDrawn) {
        if (Math.abs(way) < Math.max(slack, Math.abs(event.clientY - start.clientY))) return
        // A wide table under the finger scrolls first. Once it is at its end, the next swipe turns
        // the page.
        if (scrollsAside(start.target as Element, track(), way)) return void (start = undefined)
        isDrawn = true
        gliding?.cancel()
        // So the click at the end of a swipe goes to the track, not to an option.
        track().setPointerCapture(event.pointerId)
      }
      offset = canTurn(-Math.sign(way)) ? way : way / 4
      track().style.transform = `translateX(${offset}px)`
    },
    pointerup(event: PointerEvent) {
      if (event.pointerId !== start?.pointerId) return
      const isQuick = event.timeStamp - start.timeStamp < flick.milliseconds
      const far = Math.min(turnsAt.points, turnsAt.part * track().clientWidth)
      const needed = isQuick ? flick.points : far
      const wanted = Math.abs(offset) >= needed ? -Math.sign(offset) : 0
      const step = wanted && canTurn(wanted) ? wanted : 0
      if (step) turn(step)
      glide(step)
    },
    pointercancel: () => glide(0),
    /** Otherwise the browser treats the swipe as a fling, and the next tap only stops that. */
    touchmove(event: TouchEvent) {
      if (isDrawn && event.cancelable) event.preventDefault()
    },
  }
  return { listeners, glide }
}
