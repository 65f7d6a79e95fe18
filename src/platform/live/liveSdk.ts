import { onScopeDispose } from 'vue'
import { logger } from '@/util/logger'
import { parseRecord } from '@/util/parseRecord'
import { sentAsJson, sentAsList, type LiveEvents, type ReplayEvents } from './events'
import type {
  Callbacks,
  LiveLogin,
  LiveSdk,
  LiveTicket,
  PlayerContext,
  ReplayTicket,
  Side,
} from './types'
import { plugin } from '../plugins'
import { vendorsWord } from '../vendors/awaitVendor'

export type * from './events'
export type * from './types'

const log = logger('platform/live/liveSdk')

/** `live` serves a running class, `replay` a recording. */
export type ClassKind = keyof LiveSdk

export function sdkOf<Kind extends ClassKind>(kind: Kind): LiveSdk[Kind] {
  const sdk = plugin('ccsdk')
  if (!sdk) throw new Error('This phone has no live rooms')
  return sdk[kind]
}

/** Resolves once, however often the plug-in calls back. */
export const answerOf = <Answer>(call: (callbacks: Callbacks<Answer>) => void) =>
  new Promise<Answer>((success, fail) => call({ success, fail }))

/**
 * In seconds. It is long because a second login during the first one throws the learner out of the
 * class.
 */
const patience = 30

/** Rejects if the plug-in does not call back in time. For steps that block the next tap. */
export const answerInTime = <Answer>(call: (callbacks: Callbacks<Answer>) => void) =>
  vendorsWord(answerOf(call), patience)

/** The kinds we have logged in to, and whether a page has used the latest login yet. */
const logins = new Map<ClassKind, 'waiting' | 'taken'>()

/** Rejects without the plug-in. */
async function login(kind: ClassKind, ticket: object) {
  const sdk: Side<object> = sdkOf(kind)
  const told = await answerInTime<LiveLogin | undefined>((callbacks) =>
    sdk.init({ ...ticket, wx: window, ...callbacks }),
  )
  logins.set(kind, 'waiting')
  return told ?? {}
}

export const loginLive = (ticket: LiveTicket) => login('live', ticket)
export const loginReplay = (ticket: ReplayTicket) => login('replay', ticket)

export const isLoggedIn = (kind: ClassKind) => logins.has(kind)

/** A login is good for one page only, because the room sends its history once. */
export function takeAdmission(kind: ClassKind) {
  if (logins.get(kind) !== 'waiting') return false
  logins.set(kind, 'taken')
  return true
}

type Listener = (payload: never) => void
const listenersOf = new WeakMap<object, Map<string, Set<Listener>>>()

/** The plug-in never removes a handler, so it gets one for each event, which calls the others. */
function subscription(kind: ClassKind, event: string) {
  const sdk = sdkOf(kind)
  const byEvent = listenersOf.get(sdk) ?? new Map<string, Set<Listener>>()
  const known = byEvent.get(event)
  if (known) return known

  const listeners = new Set<Listener>()
  listenersOf.set(sdk, byEvent.set(event, listeners))
  sdk.on(event, (raw) => {
    const isJson = sentAsJson.has(event)
    const told = raw || !sentAsList.has(event) ? raw : []
    const payload = isJson ? parseRecord(String(told)) : told
    if (isJson && !payload) return log.warn(`"${event}" could not be read`)
    for (const listener of [...listeners]) listener(payload as never)
  })
  return listeners
}

type Handlers<Events> = { [Name in keyof Events]?: (payload: Events[Name]) => void }

function listen(kind: ClassKind, handlers: Record<string, Listener>) {
  for (const [event, listener] of Object.entries(handlers)) {
    const listeners = subscription(kind, event).add(listener)
    onScopeDispose(() => listeners.delete(listener))
  }
}

/** Both listen for as long as the component or page lives. */
export const useLiveEvents = (handlers: Handlers<LiveEvents>) => listen('live', handlers)
export const useReplayEvents = (handlers: Handlers<ReplayEvents>) => listen('replay', handlers)

/** Binds the live player to a page. Its commands resolve with whether they were carried out. */
export function bindLivePlayer(page: object) {
  const context = sdkOf('live').configLivePlayer(page, window)
  return (order: keyof PlayerContext, options?: { direction: 0 }) =>
    answerOf((callbacks) => context[order]({ ...options, ...callbacks })).then(
      () => true,
      (why) => (log.warn(`The player failed at "${order}"`, why), false),
    )
}

export type OrderPlayer = ReturnType<typeof bindLivePlayer>
