import type { Sorting, SortKey } from '@/domain/promoter/types'

/** Only the control that was tapped last has a direction. */
export const directionOf = ({ sortKey, isAsc }: Sorting, key: SortKey) =>
  (sortKey === key && isAsc) || undefined

/**
 * A control goes from neutral to descending to ascending, and then back to neutral, which also
 * clears its key.
 */
export function sortingAfterTap(sorting: Sorting, sortKey: SortKey): Sorting {
  const direction = directionOf(sorting, sortKey)
  if (!direction) return { sortKey, isAsc: 'DESC' }
  return { sortKey, isAsc: direction === 'DESC' ? 'ASC' : undefined }
}
