import { toast } from '@/platform/feedback'
import { withLock } from '@/platform/storage/locks'
import { whenSaved } from '@/platform/storage'
import { ageOf } from '@/util/ageOf'
import { logger } from '@/util/logger'
import { pause } from '@/util/pause'
import { within } from '@/util/within'
import { waitForRelease } from '../road/hold'
import { silent } from '../school/calls'
import { failureOf, isGood, isUnheard } from '../outcome/failure'
import { asksForPatience, lastChance, pauseAfterStatus, timeout } from '../road/patience'
import { request, type RequestFlags } from '../school/request'
import type { SchoolAnswer } from '../school/types'
import { presentMember, storedToken } from '../signIn/presentMember'
import { keepEntry, readEntries, removeEntries } from './list'
import { merged } from './merged'
import { holdsUp, worseOf, type Outcome } from './outcomes'
import { isPaused } from './paused'
import { isRefusal } from './refusal'
import { ruleOf } from './rules'
import type { Entry } from './types'

const log = logger('request/owed/settle')

const week = 7 * 24 * 3_600_000
const betweenQuestions = 2000
const mostTries = 3

/** Nothing waits for it any longer. It is still retried now and then. */
export const isGivenUp = ({ refusedAt, faults = 0 }: Entry) => !!refusedAt || faults >= mostTries

/** Callers that wait for the service's answer to an entry, by the entry's key. */
export const listeners = new Map<string, (answer: SchoolAnswer) => void>()

/** Sending with this token again would only open the login page again. */
let refusedToken: string | undefined

/** Sends the member's pending requests about one thing, one at a time even across windows. */
export const settle = (member: string, about: string) =>
  withLock(`owed/${member}/${about}`, async (): Promise<Outcome> => {
    try {
      let outcome: Outcome | undefined
      while (!outcome) outcome = await sendNext(member, about)
      return outcome
    } catch (cause) {
      if (cause instanceof Error) log.error('An owed call could not be sent', cause)
      const { kind } = failureOf(cause)
      if (kind === 'signedOut' && member === presentMember()) refusedToken = storedToken()
      return kind === 'offline' ? 'silence' : 'waits'
    } finally {
      // The next window that gets the lock reads the disk.
      await whenSaved()
    }
  })

/** Resolves with undefined while there may be more to send. */
async function sendNext(member: string, about: string): Promise<Outcome | undefined> {
  const all = await readEntries(member, about)
  const own = all.filter((entry) => entry.about === about)
  const oldest = own[0]
  if (!oldest) return 'taken'
  if (!(await maySend(member))) return 'waits'

  const pieces = all.filter((entry) => entry.about !== about && !entry.refusedAt)
  const things = [...new Set(pieces.map((entry) => entry.about))]
  const outcome = await insist(() => settleInTurn(member, things))
  if (holdsUp(outcome)) return outcome

  const rule = ruleOf(oldest.path)
  const alike = own.filter(({ path }) => path === oldest.path)
  for (const doubtful of alike.filter(isInDoubt)) {
    const lost = await rule.arrived!(doubtful.data, flagsFor(doubtful), doubtful.before)
    if (lost) return take([doubtful], doubtful.data, lost)
    if (mayBeAtWork(doubtful)) return pause(betweenQuestions).then(() => undefined)
  }
  return send(member, alike)
}

async function settleInTurn(member: string, things: string[]) {
  let worst: Outcome = 'taken'
  for (const thing of things) {
    worst = worseOf(worst, await settle(member, thing))
    if (holdsUp(worst)) break
  }
  return worst
}

/**
 * Some requests make the service fail every time. Whatever waits for them must not wait for ever.
 */
export async function insist(step: () => Promise<Outcome>) {
  for (let tries = 1; ; tries++) {
    const outcome = await step()
    if (outcome !== 'fault' || tries === mostTries) return outcome
    await pause(pauseAfterStatus)
  }
}

function isInDoubt({ path, data, mayHaveArrived }: Entry) {
  const { arrived, needsAsking } = ruleOf(path)
  return mayHaveArrived && arrived && (needsAsking?.(data) ?? true)
}

/** A request that was cut off by a reload continues in the service. */
const mayBeAtWork = ({ sentAt = 0 }: Entry) => ageOf(sentAt) < timeout

async function send(member: string, entries: Entry[]) {
  const entry = merged(entries)
  const rule = ruleOf(entry.path)
  const before = await rule.before?.(entry.data, flagsFor(entry))
  const data = (await rule.prepare?.(entry.data, before)) ?? entry.data
  if (!(await isStillOwed(member, entry))) return undefined

  // Stored before it is sent: the app may be killed meanwhile.
  removeEntries(entries)
  const sent = { ...entry, before, mayHaveArrived: navigator.onLine }
  keepEntry({ ...sent, sentAt: Date.now() })
  await whenSaved()
  if (!(await maySend(member))) return 'waits'
  const post = () => request(entry.path, { method: 'POST', data: { ...data } }, flagsFor(entry))
  const answer = await (rule.send?.(data, flagsFor(entry)) ?? post())

  if (isGood(answer)) return take(entries, data, answer)
  if (!isRefusal(answer)) {
    const isFault = isUnheard(answer)
      ? !isTooBusy(answer) && (await answersOthers(entry))
      : Number(answer.statusCode) >= 500
    const faults = (entry.faults ?? 0) + Number(isFault)
    // A request that was sent without a network cannot have arrived.
    const mayHaveArrived = sent.mayHaveArrived || navigator.onLine
    if (await isStillOwed(member, entry))
      keepEntry({ ...sent, mayHaveArrived, sentAt: undefined, faults })
    if (isFault) return 'fault'
    throw failureOf(answer)
  }
  if (await isStillOwed(member, entry)) noteRefusal(entry, failureOf(answer).reason)
  handBack(entries, answer)
  return 'refused'
}

/** Then the request itself is not at fault, even if others get through. */
const isTooBusy = ({ statusCode, asksToWait }: SchoolAnswer) =>
  asksForPatience(statusCode) || (statusCode === 503 && asksToWait)

/** If the network or the service is down, no request gets an answer. */
async function answersOthers(entry: Entry) {
  const { probe } = ruleOf(entry.path)
  if (!probe || !navigator.onLine) return false
  const asking = within(lastChance, probe({ ...flagsFor(entry), keepalive: false }))
  return asking.then(
    () => true,
    () => false,
  )
}

async function take(entries: Entry[], data: object, answer: SchoolAnswer) {
  removeEntries(entries)
  await ruleOf(entries[0]!.path).accepted?.(data, answer)
  handBack(entries, answer)
  return undefined
}

function noteRefusal(entry: Entry, reason: string) {
  if (reason !== entry.told) toast(reason)
  const refusedAt = entry.refusedAt ?? Date.now()
  if (Date.now() - refusedAt >= week) removeEntries([entry])
  else keepEntry({ ...entry, mayHaveArrived: false, refusedAt, told: reason })
}

const handBack = (entries: Entry[], answer: SchoolAnswer) =>
  entries.forEach(({ key }) => listeners.get(key)?.(answer))

/** It may have been dropped while we waited for an answer. */
const isStillOwed = async (member: string, { key, about }: Entry) =>
  (await readEntries(member, about)).some((entry) => entry.key === key)

async function maySend(member: string) {
  await waitForRelease()
  return !isPaused() && maySendFor(member)
}

export const maySendFor = (member: string) =>
  member === presentMember() && storedToken() !== refusedToken

const flagsFor = ({ under }: Entry): RequestFlags => ({
  ...silent,
  once: true,
  isOwed: true,
  keepalive: document.hidden,
  under,
})
