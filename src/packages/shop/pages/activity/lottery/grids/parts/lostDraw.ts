import type { LotteryInfo, LotteryWin } from '@/domain/lottery/calls'
import { doubtAbout } from '@/request/outcome/doubt'
import type { Id } from '@/store/types'

/** The state before a draw: how many draws were left, and the ids of the member's wins. */
interface DrawNote {
  chances: number
  wins: Id[]
}

export const drawDoubt = doubtAbout<DrawNote>('draw')

export const noteOf = ({ lotteryNum, userRecord }: LotteryInfo): DrawNote => ({
  chances: lotteryNum,
  wins: (userRecord ?? []).map(({ id }) => id),
})

/**
 * The result of a draw whose answer was lost. If it won nothing there is no record, but one draw
 * less.
 */
export function drawnSince(before: DrawNote, now: LotteryInfo): { win?: LotteryWin } | undefined {
  const record = now.userRecord?.find(({ id }) => !before.wins.some((known) => known == id))
  if (!record) return now.lotteryNum < before.chances ? {} : undefined
  // A record names its prize but has no id for it.
  const prize = now.storeLottery?.prize?.find(({ name }) => name === record.name)
  return { win: { ...record, id: prize?.id ?? '', image: prize?.image, recordId: record.id } }
}
