import type { Id } from '@/store/types'

/** "3人团", or nothing where the shop has not told the size. */
export const groupSize = (people?: Id | null) => (people ? `${people}人团` : '')
