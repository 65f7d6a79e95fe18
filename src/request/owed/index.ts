import { markWindow, thisWindow } from '@/platform/storage/locks'
import { groupedBy } from '@/util/groupedBy'
import { within } from '@/util/within'
import type { SchoolAnswer } from '../school/types'
import { presentMember } from '../signIn/presentMember'
import { entryOf, keepEntry, readEntries, removeEntries } from './list'
import { keepTrying, settleAll } from './occasions'
import { merged } from './merged'
import { holdsUp } from './outcomes'
import { beginPause } from './paused'
import { insist, isGivenUp, listeners, maySendFor, settle } from './settle'
import type { Entry, Origin, OwedCall, StillOwed } from './types'

export { presentOrigin } from './list'
export { sendAllOwed } from './occasions'
export { isRefusal } from './refusal'
export type { Origin, OwedCall, OwedRule, StillOwed } from './types'

const longestWait = 5000

/**
 * Stores a request at once, and sends it until the service accepts it. Resolves with the answer to
 * the first attempt, including a refusal, which the learner has then been told. If there is no
 * answer, the request stays pending. Something that outlasts a sign-in names its `origin`: the
 * request then waits for that member.
 */
export const owe = <Data = unknown>(call: OwedCall, origin?: Origin) =>
  oweEntry<Data>(entryOf(call, origin))

function oweEntry<Data>(entry: Entry) {
  keepEntry(entry)
  return new Promise<SchoolAnswer | undefined>((resolve) => {
    listeners.set(entry.key, resolve)
    void settle(entry.member, entry.about).then((outcome) => {
      if (outcome !== 'taken') void keepTrying()
      listeners.delete(entry.key)
      resolve(undefined)
    })
  }) as Promise<SchoolAnswer<Data> | undefined>
}

/**
 * A request whose data still changes. It is not sent while the app runs, and becomes pending if the
 * app is killed. It belongs to the member under whom it began.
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
    /** Leaves the last stored version pending, to be sent when its member is back. */
    leave() {
      if (kept) void oweEntry(replace(kept))
    },
    /** The draft is removed from the disk in the same step in which the request is stored. */
    owe: <Data = unknown>(call: OwedCall) => oweEntry<Data>(replace(call)),
  }
}

/** Whether nothing of this origin can be sent until its member has signed in again. */
export const awaitsSignIn = ({ member }: Origin) => !maySendFor(member)

/** Pauses all pending requests until the returned function is called. */
export function pauseOwed() {
  const end = beginPause()
  return () => void (end() && settleAll())
}

/**
 * Sends all pending requests about a thing and its pieces, and waits up to 5 seconds. Resolves with
 * true when the service has accepted or refused all of them.
 */
export const sendOwed = (about: string) =>
  inTime(settleAll(about).then((worst) => worst === 'taken' || worst === 'refused'))

/**
 * The same, before a request about the whole. Resolves with true when that one no longer has to
 * wait. A piece on which the service fails every time stays pending but does not block it.
 */
export const sendPieces = async (about: string) =>
  (await inTime(insist(() => settleAll(about)).then((worst) => !holdsUp(worst)))) ||
  (await readEntries(presentMember(), about)).every(isGivenUp)

const inTime = (isSettled: Promise<boolean>) => within(longestWait, isSettled).catch(() => false)

/**
 * What the service does not have yet about a thing and its pieces, with one request for each piece
 * and path.
 */
export async function stillOwed<Data extends object>(about: string) {
  const all = await readEntries(presentMember(), about)
  return groupedBy(all, (entry) => `${entry.about} ${entry.path}`).map(([, alike]) => {
    const { path, data, about: thing, name, refusedAt } = merged(alike)
    return { path, data, about: thing, name, refusedAt } as StillOwed<Data>
  })
}

/** Drops all pending requests about a thing and its pieces. */
export const dropOwed = async (about: string) =>
  removeEntries(await readEntries(presentMember(), about))
