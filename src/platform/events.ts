import { onScopeDispose } from 'vue'

/**
 * Events that one part of the app sends to all others. Listeners run at once, in the order in which
 * they were added. An event whose type belongs to a layer above is added to this list there.
 */
export interface AppEvents {
  selectSub: { value: unknown; label?: string; [field: string]: unknown }
  /** A region of the self-study exam. */
  selectRegion: { label: string; value: string | number | null }
  inspectUpdate: void
  noticeUpdate: void
  /** A major was chosen for the member: with `type` 0, as a further one. */
  subSelected: { type: number; subjectId: string | number }
  updateInfo: void
  updateOrderData: void
  /** The shop has cancelled or deleted the order with this id. */
  shopOrderGone: string | number
  /** The saved videos have changed. */
  update: { msg: string } | void
  androidGetNetSpeed: void
  onNetSpeed: string
  /** The service has taken the finish of the attempt with this id. */
  attemptFinished: string | number
  /** The service has taken an answer, a save or a finish. */
  practiceTaken: void
  /** The service has taken a learning record. */
  recordTaken: void
}

type Listener<Name extends keyof AppEvents> = (details: AppEvents[Name]) => void
let listeners: { name: keyof AppEvents; listener: Listener<never> }[] = []

/** Returns a function that removes this listener. */
export function onAppEvent<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>) {
  const entry = { name, listener }
  listeners = [...listeners, entry]
  return () => {
    listeners = listeners.filter((other) => other !== entry)
  }
}

export function emitAppEvent<Name extends keyof AppEvents>(
  name: Name,
  ...details: void extends AppEvents[Name] ? [AppEvents[Name]?] : [AppEvents[Name]]
) {
  for (const { listener } of listeners.filter((entry) => entry.name === name))
    listener(details[0] as never)
}

/**
 * Listens for as long as the component lives. For the answer of a picker page, use `onChoice`: several
 * open pages may listen for it.
 */
export function useAppEvent<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>) {
  onScopeDispose(onAppEvent(name, listener))
}
