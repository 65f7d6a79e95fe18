import { getRecordApi } from '@/domain/promoter/calls'
import type { WithdrawalNote } from '@/domain/wallet/doubts'

/**
 * Lists when this amount was last withdrawn. The records have no ids, so their times identify them.
 */
async function timesOf(money: number) {
  const { data } = await getRecordApi({ page: 1, limit: 10 })
  return (data?.list ?? [])
    .flatMap(({ list }) => list ?? [])
    .filter(({ extractPrice }) => Number(extractPrice) === money)
    .map(({ createTime }) => String(createTime))
}

/** What the app needs to recognise a withdrawal later if its answer is lost. */
export const noteBefore = async (money: number) => ({ money, known: await timesOf(money) })

export async function wasBooked({ money, known }: WithdrawalNote) {
  const times = await timesOf(money)
  return times.length > known.length || times.some((time) => !known.includes(time))
}
