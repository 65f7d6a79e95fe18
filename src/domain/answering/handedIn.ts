import { recentList } from '@/platform/storage/recentList'
import type { Id } from '@/store/types'

/** A busy school may count a paper only minutes after it has accepted it. In milliseconds. */
const longestLag = 600_000
const papers = recentList<{ answerId: Id }>('handedIn', longestLag)

/** Call this when the school has accepted the finish of an attempt. */
export const noteHandedIn = (answerId: Id) => papers.add({ answerId })

/** For a new attempt, because the service may use an id a second time. */
export const forgetHandedIn = (answerId: Id) => papers.drop((one) => one.answerId == answerId)

export const isJustHandedIn = (answerId?: Id | null) =>
  papers.recent().some((one) => one.answerId == answerId)
