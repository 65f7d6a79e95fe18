import type { Chapter } from '@/domain/course/chapter'

/** What the controls need from a back-end. Times are in seconds. */
export interface Playback {
  /** The video should play. Its picture may still be loading. */
  isPlaying: boolean
  /** There is nothing to control yet, so there are no bars and no full screen. */
  loading: boolean
  currentTime: number
  totalTime: number
  buffering: number
  rates: number[]
  rate: number
  /** Names of the available definitions. */
  qualities: string[]
  currentQuality: number
  start(): void
  pause(): void
  /** The learner has started to drag the progress bar. */
  dragStart?(): void
  seek(seconds: number): void
  chooseRate(rate: number): void
  chooseQuality(index: number): void
}

/** The course of a video, as far as its player offers it. */
export interface OfferedCourse {
  /** The chapters for the selection list and the next button. */
  lists: Chapter[]
  /** If false, only free trial lessons can be chosen from `lists`. */
  look: boolean
  isDownloader: boolean
}

/** What both back-ends know about the chapter. */
export interface ChapterProps {
  title?: string
  videoId?: string
  /** Without it, the player shows nothing but a single saved file. */
  course?: OfferedCourse
  /** Another chapter was chosen and is still loading. */
  awaitsNext?: boolean
}

export const rateLabel = (rate: number) => `${Number.isInteger(rate) ? rate.toFixed(1) : rate}X`

export const percentOf = (part: number, whole: number) => (whole ? (part * 100) / whole : 0)
