/**
 * The highest threshold that the member has reached, and how much of the bar is filled, in percent.
 * Each level has its dot in the middle of an equal share of the bar.
 */
export function levelProgress(thresholds: number[], experience: number) {
  const reached = thresholds.filter((threshold) => threshold <= experience)
  const share = 100 / thresholds.length
  if (reached.length === 0) {
    const [first] = thresholds
    return { widthLen: first && experience > 0 ? (share / 2) * (experience / first) : 0 }
  }
  const current = Math.max(...reached)
  const span = (thresholds[reached.length] ?? current) - current || 1
  const levels = reached.length - 0.5 + (experience - current) / span
  return { current, widthLen: Math.max(0, Math.min(100, levels * share)) }
}
