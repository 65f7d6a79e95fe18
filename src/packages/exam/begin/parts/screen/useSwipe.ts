import type { Ref } from 'vue'
import { wantsLessMotion } from '@/platform/screen/lessMotion'

/** In points: before this a touch is still a tap. */
const slack = 10
/** A page turns after this part of its width, or after a quick flick. */
const turnsAt = 0.25
const flick = { points: 30, milliseconds: 250 }

/**
 * Lets a finger or the mouse draw the `track` sideways and turn its pages. `turn` puts the
 * neighbour in the middle at once; the track then glides there from where it was let go.
 */
export function useSwipe(
  track: Readonly<Ref<HTMLElement | null>>,
  { canTurn, turn }: { canTurn: (step: number) => boolean; turn: (step: number) => void },
) {
  let start: PointerEvent | undefined
  let isDrawn = false
  let offset = 0

  function letGo(step = 0) {
    const element = track.value!
    const from = offset + step * element.clientWidth
    start = undefined
    offset = 0
    element.style.transform = ''
    if (step) turn(step)
    if (from && !wantsLessMotion())
      element.animate(
        { transform: [`translateX(${from}px)`, 'none'] },
        { duration: 200, easing: 'ease-out' },
      )
  }

  return {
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
        isDrawn = true
        // With this the click at the end goes to the track, not to an option.
        track.value!.setPointerCapture(event.pointerId)
      }
      offset = canTurn(-Math.sign(way)) ? way : way / 4
      track.value!.style.transform = `translateX(${offset}px)`
    },
    pointerup(event: PointerEvent) {
      if (event.pointerId !== start?.pointerId) return
      const isQuick = event.timeStamp - start.timeStamp < flick.milliseconds
      const needed = isQuick ? flick.points : turnsAt * track.value!.clientWidth
      const step = Math.abs(offset) >= needed ? -Math.sign(offset) : 0
      letGo(canTurn(step) ? step : 0)
    },
    pointercancel: () => letGo(),
    /** Else the browser takes the swipe for a fling, and spends the next tap on stopping that. */
    touchmove(event: TouchEvent) {
      if (isDrawn && event.cancelable) event.preventDefault()
    },
  }
}
