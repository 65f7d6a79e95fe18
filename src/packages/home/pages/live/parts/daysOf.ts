import type { LiveRow } from '@/domain/live/types'
import { groupedBy } from '@/util/groupedBy'

/** Lives by their day, in the order in which the days first come up. */
export const daysOf = (lives: LiveRow[]) =>
  groupedBy(lives, ({ liveDateDay }) => liveDateDay ?? '').map(([name, childList]) => ({
    name,
    childList,
  }))
