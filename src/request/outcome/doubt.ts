import { shallowReactive, shallowRef } from 'vue'
import { getStorage, removeStorage, setStorage, whenSaved } from '@/platform/storage'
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

/** How long a deed waits for a disk that does not answer, in milliseconds. */
const diskPatience = 1000

const onTheirWay = shallowReactive(new Map<string, Promise<unknown>>())
/** When the calls were sent that have ended in this window. Not stored: a reload ends them too. */
const endedHere = new Map<string, number>()
/** The storage tells nobody of a change. */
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
 * A deed that must not happen twice, such as "withdrawal" or "payment/123". From before its call
 * until the service's own word it is in doubt, and that stays with the member through a reload. The
 * `Note` holds what is needed to find out later what became of it. A page that goes on without a
 * sign-in says `whose` it is.
 */
export function doubtAbout<Note>(matter: string, whose = presentMember) {
  const keyOf = (member = whose()) => `doubt/${member}/${matter}`

  return {
    /** There while the call is on its way and while its outcome is unknown: offer no second deed. */
    get note() {
      return read<Note>(keyOf())?.note
    },
    /** The call has ended and nobody knows how: the page says so. */
    get isOpen() {
      return read(keyOf()) !== undefined && !onTheirWay.has(keyOf())
    },

    /**
     * Makes the call to either service and ends as it does. Only the service's word settles it.
     * Without any network the call is not made, and this rejects: that is a no, and no doubt.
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
        // The disk may take long enough for another member to sign in.
        if (key !== keyOf()) throw failureOf({ code: 401 })
        return call()
      }
      const going = within(diskPatience, whenSaved(key)).then(send, send)
      onTheirWay.set(key, going.then(end, end))
      return going
    },

    /**
     * Settles the doubt by `ask`, which gives what became of the deed, or something falsy where it
     * did not happen. Where `ask` rejects, so does this, and the doubt stays.
     */
    async findOut<Found>(ask: (note: Note) => Promise<Found>): Promise<Found | undefined> {
      const key = keyOf()
      // Whoever has signed in meanwhile can neither answer for this member nor go on with the deed.
      const stayWithMember = () => {
        if (key !== keyOf()) throw failureOf({ code: 401 })
      }
      await onTheirWay.get(key)
      stayWithMember()
      const kept = read<Note>(key)
      if (!kept) return undefined
      let found = await ask(kept.note)
      // A call that a reload has cut off may still be at work in the service.
      const rest = Math.min(timeout, (kept.sentAt ?? 0) + timeout - Date.now())
      if (!found && rest > 0 && kept.sentAt !== endedHere.get(key)) {
        await pause(rest)
        stayWithMember()
        found = await ask(kept.note)
      }
      // Meanwhile it may have been settled, and another deed begun.
      if (JSON.stringify(read(key)) === JSON.stringify(kept)) keep(key)
      return found
    },

    /**
     * For a deed that is done, and that the service has yet to hear of from somebody else. Where the
     * phone tells of it late, it says who did it: another member may have signed in since.
     */
    raise: (note: Note, member = whose()) => keep(keyOf(member), { note }),
    /** For what the page has learnt in another way. */
    settle: () => keep(keyOf()),
  }
}

export type Doubt<Note> = ReturnType<typeof doubtAbout<Note>>
