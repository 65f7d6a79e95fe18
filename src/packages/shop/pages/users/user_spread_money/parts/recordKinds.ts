import type { ListPage } from '@/request/load/usePagedList'
import { getCommissionInfo, getRecordApi } from '@/domain/promoter/calls'
import { recordTypes } from '@/domain/promoter/paths'
import type { CommissionRow, WithdrawalRow } from '@/domain/promoter/types'
import { recordPages } from '@/request/shop/recordPages'
import type { Query } from '@/platform/pages'
import type { Id } from '@/store/types'
import { sumText } from '@/util/money'

interface RecordLine {
  date?: string
  title: string
  time: string
  amount: Id
  gained: boolean
}

const statusTexts: Record<number, string> = { [-1]: '未通过', 0: '审核中', 1: '已提现' }

/** The money of a refused withdrawal returns to the commission, so it counts as a gain. */
const withdrawalLine = ({ status, createTime, extractPrice }: WithdrawalRow) => ({
  title: statusTexts[status] ?? '',
  time: createTime,
  amount: sumText(extractPrice),
  gained: status == -1,
})

const commissionLine = ({ title, updateTime, price, type }: CommissionRow) => ({
  title,
  time: updateTime,
  amount: sumText(price),
  gained: type == 1,
})

/** The other fields stay, because the list knows a repeated record by its id. */
const asLines =
  <Row>(load: (page: ListPage) => Promise<Row[]>, lineOf: (row: Row) => RecordLine) =>
  async (page: ListPage): Promise<RecordLine[]> =>
    (await load(page)).map((row) => ({ ...row, ...lineOf(row) }))

const firstSum = (...given: (string | undefined)[]) =>
  sumText(given.find((text) => text && Number.isFinite(Number(text))) ?? 0)

/** What the page shows for its query, or nothing for an unknown `type`. */
export function recordKind({ type, extractCount, commissionCount }: Query) {
  if (type === recordTypes.withdrawals)
    return {
      title: '提现记录',
      name: '提现总额',
      sum: firstSum(extractCount),
      empty: '暂无提现记录~',
      load: asLines(recordPages(getRecordApi), withdrawalLine),
    }
  if (type === recordTypes.commission)
    return {
      title: '佣金记录',
      name: '佣金明细',
      // The "me" tab passes the commission as `extractCount`.
      sum: firstSum(commissionCount, extractCount),
      empty: '暂无佣金记录~',
      load: asLines(recordPages(getCommissionInfo), commissionLine),
    }
  return undefined
}
