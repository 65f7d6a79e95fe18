import type { RequestFlags } from '../school/request'
import type { SchoolAnswer } from '../school/types'

/** A POST to the school service that has to arrive, whenever that may be. */
export interface OwedCall<Data extends object = object> {
  path: string
  data: Data
  /**
   * What it belongs to, from the whole to the piece: "course/12/5", "attempt/77/301". A call about
   * the whole, "attempt/77", waits until those about its pieces were taken or refused, or the
   * service has broken down on them several times in a row.
   */
  about: string
  /** What the learner calls it, should they have to hear that it was not taken. */
  name?: string
  /** It was sent and nothing was heard of it. */
  mayHaveArrived?: boolean
}

/** What the service does not have yet, and since when it refuses that. */
export type StillOwed<Data extends object = object> = Omit<OwedCall<Data>, 'mayHaveArrived'> & {
  refusedAt?: number
}

/** The member, the school and the major under which a call arose. */
export interface Origin {
  member: string
  under: NonNullable<RequestFlags['under']>
}

/** An owed call as it is kept. */
export interface Entry extends OwedCall, Origin {
  /** In the storage. Of two keys about one thing the later one sorts last. */
  key: string
  /** The window that is still writing it. It is owed once that window is gone. */
  draftOf?: string
  /** Until the send has ended in its window, which a reload prevents. */
  sentAt?: number
  /** How often the service broke down on it. */
  faults?: number
  /** What the service had `before` that send. */
  before?: unknown
  /** When the service first refused it. */
  refusedAt?: number
  /** What the learner was told of that. */
  told?: string
}

/**
 * What is special about the calls to one path: the default export of a file `….owed.ts` anywhere in
 * `src/domain`, which is found by itself. Questions to the service go with the `flags` given; where
 * they fail the step rejects, as `goodAnswer` does, and the call waits.
 */
export interface OwedRule<Data extends object = object> {
  path: string
  /** Makes one of two calls that wait about one thing. Without it the newer one stays. */
  merge?(older: Data, newer: Data): Data
  /**
   * For a call that must not arrive twice, after a send of which nothing was heard: the answer that
   * was lost, or nothing when the call did not arrive.
   */
  arrived?(data: Data, flags: RequestFlags, before?: unknown): Promise<SchoolAnswer | undefined>
  /** Where `arrived` is not for all calls to the path: false for those that may arrive twice. */
  needsAsking?(data: Data): boolean
  /**
   * Any short question. If the service answers that and never the call, the call itself is at fault,
   * and what waits for it goes without it after some tries.
   */
  probe?(flags: RequestFlags): Promise<unknown>
  /** What the service has right before a send, and which so proves nothing of it. */
  before?(data: Data, flags: RequestFlags): Promise<unknown>
  /** What is sent for the data, where something is known only by then. */
  prepare?(data: Data, before?: unknown): Data | Promise<Data>
  /** The service has the call. The next one about the same thing waits for this step. */
  accepted?(data: Data, answer: SchoolAnswer): unknown
}
