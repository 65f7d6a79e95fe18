import type { PhoneOptions } from '../browser/phone'
import type { SlowPhone } from './slowPhone'

/** What each file in `figures` gets for its measurements. */
export interface Bench {
  /** The folder of the built app. */
  folder: string
  /** Measures on a slow phone that has never opened the app. */
  onNewPhone: <Result>(
    measure: (phone: SlowPhone) => Promise<Result>,
    options?: PhoneOptions,
  ) => Promise<Result>
  /** Serves one more file next to the app. */
  serve: (path: string, type: string, content: string) => void
  show: (figure: string, value: string, goal: string) => void
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!

export const kilobytes = (bytes: number) => `${(bytes / 1000).toFixed()} kB`

/** Compares two durations in milliseconds. */
export const times = (measured: number, plain: number) =>
  `${(measured / plain).toFixed(2)} times (${measured.toFixed()} to ${plain.toFixed()} ms)`
