import { getRecordApi } from '@/domain/promoter/calls'
import type { WithdrawalNote } from '@/domain/wallet/doubts'

/** When this amount was withdrawn lately. The records have no ids: their times tell them apart. */
async function timesOf(money: number) {
  const { data } = await getRecordApi({ page: 1, limit: 10 })
  return (data?.list ?? [])
    .flatMap(({ list }) => list ?? [])
    .filter(({ extractPrice }) => Number(extractPrice) === money)
    .map(({ createTime }) => String(createTime))
}

/** What a withdrawal can be recognised by later, should its answer be lost. */
export const noteBefore = async (money: number) => ({ money, known: await timesOf(money) })

export async function wasBooked({ money, known }: WithdrawalNote) {
  const times = await timesOf(money)
  return times.length > known.length || times.some((time) => !known.includes(time))
}
