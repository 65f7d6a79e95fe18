import type { Bill, BillGroup } from '@/domain/wallet/calls'
import { groupedBy } from '@/util/groupedBy'

type DatedBill = Bill & { date: string }

/** The shop fills its pages by bills, not by groups, so the list holds single bills. */
export const billsOf = (groups?: BillGroup[] | null): DatedBill[] =>
  (groups ?? []).flatMap(({ date, list }) => (list ?? []).map((bill) => ({ ...bill, date })))

/** A date that continues on the next page keeps one heading. */
export const byDate = (bills: DatedBill[]) => groupedBy(bills, ({ date }) => date)
