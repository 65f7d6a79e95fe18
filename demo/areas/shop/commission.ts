/*
 * Reports a promoter's commission and handles withdrawals of it. Sales, wallet movements and
 * withdrawals are read for the member, and the two histories pass through one helper that groups
 * rows by day and then shapes each row. Raw amounts go through yuan for display, while
 * brokeragePrice is sent as the member holds it.
 */
import type { Context } from 'hono'
import type { WithdrawalForm } from '../../../src/domain/promoter/types'
import { forMember, ok, parametersOf } from '../../answers'
import { salesOf, sumOf } from '../../data/shop/promoter/sales'
import { banks, minPrice, withdraw, withdrawalsOf } from '../../data/shop/promoter/withdrawals'
import { yuan } from '../../data/shop/records'
import { movementsOf } from '../../data/shop/wallet'
import { hoursAgo } from '../../dates'
import { groupedPage, shopArea } from '../../shopAnswers'

/**
 * Keeps the first ten characters, the length of a YYYY-MM-DD date, so the time must begin with the
 * date.
 */
const dayOf = (time: string) => time.slice(0, 10)

const byDay = <Row extends { createTime: string }>(
  context: Context,
  rows: Row[],
  shown: (row: Row) => object,
) => {
  // Grouping happens on the raw rows, before shown is applied. That lets getCommissionInfo rename
  // createTime to updateTime without disturbing the days.
  const days = groupedPage(context, rows, ({ createTime }) => dayOf(createTime))
  return ok(context, { list: days.map(([date, list]) => ({ date, list: list.map(shown) })) })
}

export default shopArea({
  getSpreadInfo: forMember((context, member) => {
    // This compares calendar days, so it counts the whole day on which the moment 24 hours ago
    // fell, not the last 24 hours.
    const yesterday = salesOf(member).filter(({ time }) => dayOf(time) === dayOf(hoursAgo(24)))
    // Only withdrawals with status 1 enter the extracted total; the others still appear in
    // getRecordApi.
    const paidOut = withdrawalsOf(member).filter(({ status }) => status === 1)
    return ok(context, {
      commissionCount: member.brokeragePrice,
      lastDayCount: yuan(sumOf(yesterday, 'commission')),
      extractCount: yuan(paidOut.reduce((sum, { amount }) => sum + amount, 0)),
    })
  }),

  getCommissionInfo: forMember((context, member) =>
    byDay(context, movementsOf(member, 'commission'), ({ title, amount, createTime }) => ({
      title,
      updateTime: createTime,
      type: amount > 0 ? 1 : 2,
      price: yuan(Math.abs(amount)),
    })),
  ),

  getRecordApi: forMember((context, member) =>
    byDay(context, withdrawalsOf(member), ({ status, createTime, amount }) => ({
      status,
      createTime,
      extractPrice: yuan(amount),
    })),
  ),

  extractBank: (context) => ok(context, banks),
  extractUser: forMember((context, member) =>
    ok(context, { commissionCount: member.brokeragePrice, minPrice }),
  ),
  extractCash: forMember(async (context, member) => {
    // The result of withdraw is not read, so a request it rejects gets past the success answer
    // only if it throws.
    withdraw(member, await parametersOf<Partial<WithdrawalForm>>(context))
    return ok(context)
  }),
})
