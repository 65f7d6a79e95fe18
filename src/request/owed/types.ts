import type { RequestFlags } from '../school/request'
import type { SchoolAnswer } from '../school/types'

/** A call to the school service that has to arrive at some time. */
export interface OwedCall<Data extends object = object> {
  path: string
  data: Data
  /**
   * What it is about, from the whole to the piece: "course/12/5", "attempt/77/301". A request about
   * the whole, "attempt/77", waits until those about its pieces were accepted or refused, or the
   * service has failed on them several times in a row.
   */
  about: string
  /** The learner's name for it, in case the service refuses it. */
  name?: string
  /** It was sent and got no answer. */
  mayHaveArrived?: boolean
}

/** Data that the service does not have yet, and since when it has refused it. */
export type StillOwed<Data extends object = object> = Omit<OwedCall<Data>, 'mayHaveArrived'> & {
  refusedAt?: number
}

/** The member, school and major for which a request was made. */
export interface Origin {
  member: string
  under: NonNullable<RequestFlags['under']>
}

/** A pending request as it is stored. */
export interface Entry extends OwedCall, Origin {
  /** The storage key. Among keys about one thing, later ones sort last. */
  key: string
  /** The window that is still changing it. It becomes pending when that window is gone. */
  draftOf?: string
  /** Set while it is being sent. It stays set if a reload cuts that off. */
  sentAt?: number
  /** How often the service has failed on it. */
  faults?: number
  /** The result of the rule's `before` for the last attempt. */
  before?: unknown
  /** When the service first refused it. */
  refusedAt?: number
  /** The reason that the learner was told. */
  told?: string
}

/**
 * The rules for requests to one path: the default export of a file `….owed.ts` anywhere in
 * `src/domain`, which is found automatically. Pass the given `flags` to every question to the
 * service. If one fails, reject as `goodAnswer` does, and the request waits.
 */
export interface OwedRule<Data extends object = object> {
  path: string
  /** Sends the data. Without it, they are posted to the path. */
  send?(data: Data, flags: RequestFlags): Promise<SchoolAnswer>
  /** Merges two pending requests about one thing. Without it, the newer one replaces the older. */
  merge?(older: Data, newer: Data): Data
  /**
   * For requests that must not arrive twice. After an attempt without an answer, it resolves with
   * the answer that was lost, or with undefined if the request did not arrive.
   */
  arrived?(data: Data, flags: RequestFlags, before?: unknown): Promise<SchoolAnswer | undefined>
  /** Returns false for requests that may safely arrive twice, and so need no `arrived`. */
  needsAsking?(data: Data): boolean
  /**
   * Any quick question. If the service answers it but never the request, the request itself is at
   * fault, and after some attempts the others no longer wait for it.
   */
  probe?(flags: RequestFlags): Promise<unknown>
  /** What the service has right before an attempt. Finding the same later proves nothing. */
  before?(data: Data, flags: RequestFlags): Promise<unknown>
  /** Completes the data with what is known only when it is sent. */
  prepare?(data: Data, before?: unknown): Data | Promise<Data>
  /**
   * Called when the service has accepted the request. The next one about the same thing waits for
   * it.
   */
  accepted?(data: Data, answer: SchoolAnswer): unknown
}
