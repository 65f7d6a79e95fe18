import type { Bill, BillGroup } from '@/domain/wallet/calls'
import { groupedBy } from '@/util/groupedBy'

type DatedBill = Bill & { date: string }

/** A page is full by its bills, not by its groups, so the list holds single bills. */
export const billsOf = (groups?: BillGroup[] | null): DatedBill[] =>
  (groups ?? []).flatMap(({ date, list }) => (list ?? []).map((bill) => ({ ...bill, date })))

/** A date that goes on in the next page keeps its one heading. */
export const byDate = (bills: DatedBill[]) => groupedBy(bills, ({ date }) => date)
