import type { Id } from '@/store/types'

/** "3人团", or an empty text if the shop has not named the size. */
export const groupSize = (people?: Id | null) => (people ? `${people}人团` : '')
