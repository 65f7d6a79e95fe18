const pauses = new Set<symbol>()

export const isPaused = () => pauses.size > 0

/** Returns a function that ends this pause. */
export function beginPause() {
  const own = Symbol()
  pauses.add(own)
  return () => pauses.delete(own)
}
