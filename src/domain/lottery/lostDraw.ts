import { doubtAbout } from '@/request/outcome/doubt'
import type { Id } from '@/store/types'
import type { LotteryInfo, LotteryWin } from './calls'

/** How the lottery stood before a draw: the chances, and the ids of the member's wins. */
interface DrawNote {
  chances: number
  wins: Id[]
}

export const drawDoubt = doubtAbout<DrawNote>('draw')

export const noteOf = ({ lotteryNum, userRecord }: LotteryInfo): DrawNote => ({
  chances: lotteryNum,
  wins: (userRecord ?? []).map(({ id }) => id),
})

/** What a draw without an answer came to. One that won nothing leaves no record, only a chance less. */
export function drawnSince(before: DrawNote, now: LotteryInfo): { win?: LotteryWin } | undefined {
  const record = now.userRecord?.find(({ id }) => !before.wins.some((known) => known == id))
  if (!record) return now.lotteryNum < before.chances ? {} : undefined
  // A record knows its prize by the name alone.
  const prize = now.storeLottery?.prize?.find(({ name }) => name === record.name)
  return { win: { ...record, id: prize?.id ?? '', image: prize?.image, recordId: record.id } }
}
