import { byId } from '@/hybrid/shared/dom'
import { wantsLessMotion } from '@/platform/screen/lessMotion'

let frame = 0

/** The browser's own smooth scrolling has no set duration, and old browsers lack it. */
export function glideTo(top: number, duration: number) {
  cancelAnimationFrame(frame)
  const [from, began] = [scrollY, performance.now()]
  function step() {
    const done = wantsLessMotion() ? 1 : (performance.now() - began) / duration
    scrollTo(0, from + ((top - from) * (1 - Math.cos(Math.min(done, 1) * Math.PI))) / 2)
    if (done < 1) frame = requestAnimationFrame(step)
  }
  step()
}

/** Stops this many rem above the block, to leave room for the header. */
export function glideToBlock(id: string, rems: number, duration: number) {
  const rem = parseFloat(document.documentElement.style.fontSize)
  glideTo(scrollY + byId(id).getBoundingClientRect().top - rems * rem, duration)
}

export const lockScrolling = (isLocked: boolean) =>
  document.documentElement.classList.toggle('locked', isLocked)
