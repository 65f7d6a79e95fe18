import { reactive, ref } from 'vue'
import { wantsLessMotion } from '@/platform/screen/lessMotion'
import { useTimer } from '@/util/useTimer'

/** The prizes form a ring, clockwise from the top left. */
export const ringSize = 8

const startIndex = 3
const totalCount = 3
/**
 * Milliseconds per cell. In the last round, each step takes `slowing` longer than the one before.
 */
const speed = 100
const slowing = 45

/** The cells that the light passes, and how long it stays on each. */
function wayTo(winingIndex: number) {
  const last = totalCount * ringSize + ((winingIndex - startIndex + ringSize) % ringSize)
  return Array.from({ length: last + 1 }, (_, step) => ({
    cell: (startIndex + step) % ringSize,
    stay: speed + slowing * Math.max(0, step - last + ringSize),
  }))
}

/** The light that runs around the prizes. It stops with its page. */
export function useLight() {
  const cell = ref<number>()
  const timer = useTimer()

  /** Resolves when the light has stopped. With reduced motion, only that shows. */
  async function runTo(winingIndex: number) {
    for (const step of wayTo(winingIndex).slice(wantsLessMotion() ? -1 : 0)) {
      cell.value = step.cell
      await new Promise<void>((resolve) => timer.start(step.stay, resolve))
    }
  }
  return reactive({ cell, runTo })
}
