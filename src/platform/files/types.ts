export interface Progress {
  percent: number
  /** Bytes on the disk, including those of earlier attempts. */
  written: number
  /** Bytes downloaded in this attempt. */
  received: number
  /** The total size: 0 while it is unknown, and an estimate for a list. */
  expected: number
}

export type Ending =
  | { kind: 'saved'; path: string; size: number }
  | { kind: 'aborted' | 'diskFull' }
  /** The server refused, or sent something that is not a video. */
  | { kind: 'refused'; reason: string }
  /**
   * Nothing arrived, or only a part. We cannot tell here whether the server or the network failed.
   */
  | { kind: 'broken'; reason: string }

export type ToWorker = { address: string; folder: string } | 'abort'
export type FromWorker = { progress: Progress } | { ending: Ending }
