import { shallowReactive, shallowRef } from 'vue'
import {
  getFreshStorage,
  getStorage,
  removeStorage,
  setStorage,
  whenSaved,
} from '@/platform/storage'
import { pause } from '@/util/pause'
import { within } from '@/util/within'
import { failureOf, isUnheard, noNetwork } from './failure'
import { isCutOff } from '../road/cutOff'
import { timeout } from '../road/patience'
import { presentMember } from '../signIn/presentMember'

interface Kept<Note> {
  note: Note
  sentAt?: number
}

/** How long an action waits for a disk that does not respond, in milliseconds. */
const diskPatience = 1000

const onTheirWay = shallowReactive(new Map<string, Promise<unknown>>())
/**
 * When the requests that ended in this window were sent. It is not stored, because a reload ends
 * them too.
 */
const endedHere = new Map<string, number>()
/** Reading the storage is not reactive, so changes are counted here. */
const changes = shallowRef(0)

function keep(key: string, kept?: Kept<unknown>) {
  if (kept) setStorage(key, kept)
  else removeStorage(key)
  changes.value++
}

function read<Note>(key: string) {
  void changes.value
  return getStorage<Kept<Note>>(key) || undefined
}

/**
 * An action that must not happen twice, such as "withdrawal" or "payment/123". It is in doubt from
 * just before its request until the service has answered, and the doubt stays with the member
 * through a reload. The `Note` holds what is needed to find out later whether it happened. A page
 * that works without a sign-in says `whose` it is.
 */
export function doubtAbout<Note>(matter: string, whose = presentMember) {
  const keyOf = (member = whose()) => `doubt/${member}/${matter}`

  return {
    /** Set while the request is pending or its outcome unknown: do not offer the action again. */
    get note() {
      return read<Note>(keyOf())?.note
    },
    /** The request has ended and its outcome is unknown. The page has to say so. */
    get isOpen() {
      return read(keyOf()) !== undefined && !onTheirWay.has(keyOf())
    },

    /**
     * Makes a request to either service and settles as it does. Only an answer from the service
     * itself ends the doubt. Without a network, the request is not made and this rejects: nothing
     * has happened then, so there is no doubt.
     */
    during<Given>(note: Note, call: () => Promise<Given>): Promise<Given> {
      const key = keyOf()
      const sentAt = Date.now()
      const end = (outcome: unknown) => {
        keep(key, isUnheard(outcome) ? { note, sentAt } : undefined)
        endedHere.set(key, sentAt)
        onTheirWay.delete(key)
      }
      keep(key, { note, sentAt })
      async function send() {
        if (await isCutOff()) throw noNetwork
        // While the disk was busy, another member may have signed in.
        if (key !== keyOf()) throw failureOf({ code: 401 })
        return call()
      }
      const going = within(diskPatience, whenSaved(key)).then(send, send)
      onTheirWay.set(key, going.then(end, end))
      return going
    },

    /**
     * Ends the doubt by `ask`, which resolves with the result of the action, or with something
     * falsy if it did not happen. If `ask` rejects, so does this, and the doubt stays.
     */
    async findOut<Found>(ask: (note: Note) => Promise<Found>): Promise<Found | undefined> {
      const key = keyOf()
      // A member who has signed in since cannot answer for this one, nor continue the action.
      const stayWithMember = () => {
        if (key !== keyOf()) throw failureOf({ code: 401 })
      }
      await onTheirWay.get(key)
      stayWithMember()
      const kept = read<Note>(key)
      if (!kept) return undefined
      let found = await ask(kept.note)
      // The service may still be working on a request that was cut off by a reload.
      const rest = Math.min(timeout, (kept.sentAt ?? 0) + timeout - Date.now())
      if (!found && rest > 0 && kept.sentAt !== endedHere.get(key)) {
        await pause(rest)
        stayWithMember()
        found = await ask(kept.note)
      }
      // In the meantime the doubt may have ended, and another action started.
      if (JSON.stringify(read(key)) === JSON.stringify(kept)) keep(key)
      return found
    },

    /**
     * For an action that is done, but that the service still has to hear about from somebody else.
     * If the phone reports it late, pass the member who did it: another one may have signed in
     * since.
     */
    raise: (note: Note, member = whose()) => keep(keyOf(member), { note }),
    /** For when the page has found out in another way. */
    settle: () => keep(keyOf()),
    /** Reads the note from the disk, where another window may have changed it. */
    async renew() {
      await within(diskPatience, getFreshStorage(keyOf())).catch(() => {})
      changes.value++
    },
  }
}

export type Doubt<Note> = ReturnType<typeof doubtAbout<Note>>
