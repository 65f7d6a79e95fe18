import type { Chapter } from '@/domain/course/chapter'

/** What the controls show of a back-end, and ask of it. Times are seconds. */
export interface Playback {
  /** Playing is asked for; the picture may still be on its way. */
  isPlaying: boolean
  /** There is nothing to control yet: no bars, no full screen. */
  loading: boolean
  currentTime: number
  totalTime: number
  buffering: number
  rates: number[]
  rate: number
  /** Names of the definitions on offer. */
  qualities: string[]
  currentQuality: number
  start(): void
  pause(): void
  /** The learner has taken hold of the progress bar. */
  dragStart?(): void
  seek(seconds: number): void
  chooseRate(rate: number): void
  chooseQuality(index: number): void
}

/** What both back-ends know of the chapter and its course. */
export interface ChapterProps {
  title?: string
  videoId?: string
  lists?: Chapter[]
  look?: boolean
  isDownloader?: boolean
  /** Another chapter was chosen and is on its way. */
  awaitsNext?: boolean
}

export const rateLabel = (rate: number) => `${Number.isInteger(rate) ? rate.toFixed(1) : rate}X`

export const percentOf = (part: number, whole: number) => (whole ? (part * 100) / whole : 0)
