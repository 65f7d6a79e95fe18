const holds = new Set<symbol>()

export const isHeldBack = () => holds.size > 0

/** Returns what ends this one hold. */
export function holdBack() {
  const own = Symbol()
  holds.add(own)
  return () => holds.delete(own)
}
