export interface Progress {
  percent: number
  /** Bytes on the disk, those of earlier tries included. */
  written: number
  /** Bytes that came over the network in this try. */
  received: number
  /** The whole size: 0 while unknown, and for a list an estimate. */
  expected: number
}

export type Ending =
  | { kind: 'saved'; path: string; size: number }
  | { kind: 'aborted' | 'diskFull' }
  /** The server said no, or sent something that is no video. */
  | { kind: 'refused'; reason: string }
  /** Nothing came, or not all of it. Whether server or network is at fault cannot be told here. */
  | { kind: 'broken'; reason: string }

export type ToWorker = { address: string; folder: string } | 'abort'
export type FromWorker = { progress: Progress } | { ending: Ending }
