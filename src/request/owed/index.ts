import { markWindow, thisWindow } from '@/platform/storage/locks'
import { groupedBy } from '@/util/groupedBy'
import { within } from '@/util/within'
import type { SchoolAnswer } from '../school/types'
import { presentMember } from '../signIn/presentMember'
import { entryOf, keepEntry, readEntries, removeEntries } from './list'
import { keepTrying, settleAll } from './occasions'
import { merged } from './merged'
import { holdBack } from './holdBack'
import { holdsUp, insist, isGivenUp, listeners, maySendFor, settle } from './settle'
import type { Entry, Origin, OwedCall, StillOwed } from './types'

export { presentOrigin } from './list'
export { sendAllOwed } from './occasions'
export { isRefusal } from './refusal'
export type { Origin, OwedCall, OwedRule, StillOwed } from './types'

const longestWait = 5000

/**
 * Keeps a call, in this very step, and sends it until the service has taken it. Resolves with the
 * answer to the first try, a refusal too, which the learner has been told. Without one it stays owed.
 * What outlasts a sign-in names its `origin`: the call then waits for that member.
 */
export const owe = <Data = unknown>(call: OwedCall, origin?: Origin) =>
  oweEntry<Data>(entryOf(call, origin))

function oweEntry<Data>(entry: Entry) {
  keepEntry(entry)
  return new Promise<SchoolAnswer | undefined>((resolve) => {
    listeners.set(entry.key, resolve)
    void settle(entry.member, entry.about).then((outcome) => {
      if (outcome !== 'taken') keepTrying()
      listeners.delete(entry.key)
      resolve(undefined)
    })
  }) as Promise<SchoolAnswer<Data> | undefined>
}

/**
 * A call that is still growing. It is not sent while the app lives, and owed if that is killed. It
 * stays with the member under whom it began.
 */
export function owedDraft(origin?: () => Origin) {
  let kept: Entry | undefined
  function drop() {
    if (kept) removeEntries([kept])
    kept = undefined
  }
  function replace(call: OwedCall) {
    const entry = entryOf(call, kept ?? origin?.())
    drop()
    return entry
  }
  return {
    drop,
    keep(call: OwedCall) {
      markWindow()
      kept = { ...replace(call), draftOf: thisWindow }
      keepEntry(kept)
    },
    /** Owes it as it was last kept, to be sent when its member is back. */
    leave() {
      if (kept) void oweEntry(replace(kept))
    },
    /** The draft leaves the disk in the step in which the call comes there. */
    owe: <Data = unknown>(call: OwedCall) => oweEntry<Data>(replace(call)),
  }
}

/** Nothing of this origin can go out before its member has signed in again. */
export const awaitsSignIn = ({ member }: Origin) => !maySendFor(member)

/** Nothing that is owed goes out until the returned function is called. */
export function pauseOwed() {
  const end = holdBack()
  return () => void (end() && settleAll())
}

/**
 * Sends what is owed about a thing and its pieces, and waits for it 5 seconds at most. True when
 * all of it was taken or refused.
 */
export const sendOwed = (about: string) =>
  inTime(settleAll(about).then((worst) => worst === 'taken' || worst === 'refused'))

/**
 * The same before a call about the whole. True when that has nothing left to wait for: a piece on
 * which the service breaks down at every try stays owed, and does not hold it up.
 */
export const sendPieces = async (about: string) =>
  (await inTime(insist(() => settleAll(about)).then((worst) => !holdsUp(worst)))) ||
  (await readEntries(presentMember(), about)).every(isGivenUp)

const inTime = (isSettled: Promise<boolean>) => within(longestWait, isSettled).catch(() => false)

/** What the service does not have yet about a thing and its pieces: one call for each and path. */
export async function stillOwed<Data extends object>(about: string) {
  const all = await readEntries(presentMember(), about)
  return groupedBy(all, (entry) => `${entry.about} ${entry.path}`).map(([, alike]) => {
    const { path, data, about: thing, name, refusedAt } = merged(alike)
    return { path, data, about: thing, name, refusedAt } as StillOwed<Data>
  })
}

/** What is owed about a thing and its pieces is of no use any more. */
export const dropOwed = async (about: string) =>
  removeEntries(await readEntries(presentMember(), about))
