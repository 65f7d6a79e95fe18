import type { Chapter } from '@/domain/course/chapter'
import type { Id } from '@/store/types'
import type { OfferedCourse } from './controls/playback'

/** One quality in which a chapter can be played. */
export interface VideoDefinition {
  /** "流畅", "标清", "高清" or "超清". */
  label: string
  /** "FD", "LD", "SD" or "HD". */
  value: string
  playURL: string
}

/** The start of a video. Each start is a new record, even if nothing differs. */
export interface VideoStart {
  /** An address, or the path of a saved file. The CC view finds its video itself. */
  videoUrl: string
  definitions: VideoDefinition[]
  /** The second at which it starts. */
  initialTime: number
  /** Starts the same video with a new address, because addresses expire. */
  renew?: () => void
  /**
   * An element that is already loading the address. The player uses its first one for all later
   * videos.
   */
  element?: HTMLVideoElement
}

/** The chapter being played. */
export interface VideoParams {
  title: string
  /** The chapter's `ccVideoId`, or else its `videoId`. */
  videoId: string
  chapterId: Id
  /** 2 for a task course, in which nothing may be skipped the first time. */
  objectType: Id
  /** The furthest second that the learner has reached. */
  maxPlayProcess: number
  /** 1 once the chapter has been watched to its end. */
  playEnd: Id
}

export interface PlayerProps extends Partial<OfferedCourse> {
  videoParams: VideoParams
  start: VideoStart
  /** False means that it plays on the CC view. */
  isAli?: boolean
  /** Another chapter was chosen and is still loading. */
  awaitsNext?: boolean
  /** "0" uses the school's own CC account, anything else its leader's. */
  isLeader?: Id | null
  poster?: string | null
}

/** In seconds. */
export interface VideoTime {
  currentTime: number
  duration: number
}

export interface PlayerEvents {
  play: []
  pause: []
  /** Also sent when the learner presses the next button on the last chapter. */
  ended: []
  error: [reason: string]
  loadedmetadata: [event: { detail: { duration: number } }]
  timeupdate: [event: { detail: VideoTime }]
  fullscreenchange: [event: { detail: { fullScreen: boolean } }]
  controlstoggle: [event: { detail: { show: boolean } }]
  changeVideo: [chapter: Chapter]
  startDownload: [videoId: string]
  onDefinition: [definition: VideoDefinition]
  /** The player has already changed its speed. */
  onSpeed: [rate: number]
  /** The CC view is ready. */
  init: []
}

/** What a page can do with its player, whichever back-end plays. */
export interface PlayerHandle {
  /** Seeks to a second of the video, and plays. */
  seek(seconds: number): void
  play(): void
  _pause(): void
  /** Paused by the learner or for a question, so it does not continue by itself. */
  isPaused(): boolean
  /** Where it is, or was last sent to. The video itself may still be loading that place. */
  second(): number
  /** Drops its video and requests the next address, before the page redraws. */
  fetchAhead(url: string): Promise<void>
  exitFullScreen(): void
}

export type Emit = <Name extends keyof PlayerEvents>(
  name: Name,
  ...details: PlayerEvents[Name]
) => void

/** What the player needs from either back-end. */
export interface BackEnd {
  play(): void
  pause(): void
  stop(): void
  isPaused(): boolean
  second(): number
  seekTo(seconds: number): void
  playbackRate?(rate: number): void
  fetchAhead?(url: string): Promise<void>
  toggleFullScreen(on: boolean): void
}
