const holds = new Set<symbol>()

export const isHeldBack = () => holds.size > 0

/** Returns a function that ends this pause. */
export function holdBack() {
  const own = Symbol()
  holds.add(own)
  return () => holds.delete(own)
}
