import { goodAnswer } from '@/request/outcome/failure'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import { within } from '@/util/within'
import { writeDate } from '@/util/writeDate'
import { getNotData } from './agreementApi'
import { entriesOf } from './entriesOf'
import type { Agreement, AgreementEntry } from './types'

/** The others are contracts. */
export const isAgreement = (entry: AgreementEntry) => entry.type === 1

/**
 * Compares texts, so an agreement that ends on a bare date is over when that day begins. One that
 * also names a time is still valid on that day.
 */
export const isValid = ({ agreementEndTime }: Agreement, today: string) =>
  today < (agreementEndTime ?? '')

export const isSignable = (entry: AgreementEntry, today: string) =>
  !isAgreement(entry) || isValid(entry, today)

/** How long a tap waits for the school at most, in milliseconds. */
const patience = 1000

/** Whether the member can sign anything. True if the school does not say so in time. */
export async function canSign() {
  const asked = goodAnswer(getNotData({ userId: useRootStore().uid }, silent))
  const entries = await within(patience, asked).then(entriesOf, () => undefined)
  return !entries || entries.some((entry) => isSignable(entry, writeDate(Date.now())))
}
