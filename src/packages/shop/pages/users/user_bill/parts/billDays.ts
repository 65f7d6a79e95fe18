import type { Bill, BillGroup } from '@/domain/wallet/calls'

type DatedBill = Bill & { date: string }

/** A page is full by its bills, not by its groups, so the list holds single bills. */
export const billsOf = (groups?: BillGroup[] | null): DatedBill[] =>
  (groups ?? []).flatMap(({ date, list }) => (list ?? []).map((bill) => ({ ...bill, date })))

/** A date that goes on in the next page keeps its one heading. */
export function byDate(bills: DatedBill[]) {
  const groups = new Map<string, Bill[]>()
  for (const bill of bills) groups.set(bill.date, [...(groups.get(bill.date) ?? []), bill])
  return groups
}
