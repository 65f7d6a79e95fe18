import type { Id } from '@/store/types'

/**
 * In whole percent, and 0 if there is no whole. Multiplies first, because 57 / 200 * 100 is just
 * under 28.5.
 */
export const calculatePercentage = (part?: Id | null, whole?: Id | null) =>
  Number(whole) > 0 ? Math.round((Number(part ?? 0) * 100) / Number(whole)) || 0 : 0
