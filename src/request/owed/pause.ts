const pauses = new Set<symbol>()

export const isPaused = () => pauses.size > 0

/** Returns what ends this one pause. */
export function pause() {
  const own = Symbol()
  pauses.add(own)
  return () => pauses.delete(own)
}
