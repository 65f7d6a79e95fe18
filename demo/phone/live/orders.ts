import { sentAsJson } from '../../../src/platform/live/events'
import type { Callbacks, ClassKind } from '../../../src/platform/live/liveSdk'
import type { DemoRoom } from '../../data/live/rooms'

export interface Call {
  method: string
  given?: unknown
}

/** The state of the whole stand-in. Events go to the side with the latest login. */
export const vendor = { kind: 'live' as ClassKind, speed: 1, isOnline: true }

const handlers = new Map<string, ((payload: unknown) => void)[]>()
const nextAnswers = new Map<string, { fails: boolean; value?: unknown }>()
const roomChanges = new Map<string, Partial<DemoRoom>>()

export const orders = {
  /** The room of a live chapter. The next login gets it with these changes. */
  async room(liveNo: string | number, changes: Partial<DemoRoom> = {}) {
    const id = String(liveNo)
    roomChanges.set(id, { ...roomChanges.get(id), ...changes })
    const answer = await fetch(`/demo/live/rooms/${encodeURIComponent(id)}`)
    const room: DemoRoom | null = await answer.json()
    return room && { ...room, ...roomChanges.get(id) }
  },
  /** Sends an event. Objects become JSON text where the vendor sends text. */
  emit(event: string, value?: unknown) {
    if (event === 'network_change') vendor.isOnline = (value as { state: boolean }).state
    const payload =
      sentAsJson.has(event) && typeof value !== 'string' ? JSON.stringify(value) : value
    for (const handler of handlers.get(`${vendor.kind} ${event}`) ?? []) handler(payload)
  },
  /** `answer` and `fail` apply to the next call of that method. */
  answer: (method: string, value: unknown) => void nextAnswers.set(method, { fails: false, value }),
  fail: (method: string) => void nextAnswers.set(method, { fails: true }),
  /** How many times faster than normal a replay runs. */
  speed: (factor: number) => void (vendor.speed = factor),
}

export const listenerOf =
  (kind: ClassKind) => (event: string, handler: (payload: unknown) => void) => {
    const key = `${kind} ${event}`
    handlers.set(key, [...(handlers.get(key) ?? []), handler])
  }

const unnoted = new Set(['wx', 'password', 'viewertoken'])

export function note(method: string, given?: unknown) {
  const call = JSON.stringify({ method, given }, (key, value) =>
    unnoted.has(key) ? undefined : value,
  )
  window.demoLive.calls.push(JSON.parse(call))
}

/** A method with callbacks. It gives the answer that was ordered, or otherwise the `usual` one. */
export const answering =
  <Options>(method: string, usual: (options: Options) => unknown) =>
  async (options: Options & Callbacks<never>) => {
    note(method, options)
    const ordered = nextAnswers.get(method)
    nextAnswers.delete(method)
    try {
      if (ordered?.fails) throw new Error(`${method} was ordered to fail`)
      const answer = await usual(options)
      options.success((ordered ? ordered.value : answer) as never)
    } catch (why) {
      options.fail(why)
    }
  }

for (const event of ['online', 'offline'])
  addEventListener(event, () => orders.emit('network_change', { state: event === 'online' }))
