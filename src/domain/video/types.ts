import type { Chapter } from '@/domain/course/chapter'
import type { Id } from '@/store/types'

/** One quality in which a chapter can be played. */
export interface VideoDefinition {
  /** "流畅", "标清", "高清" or "超清". */
  label: string
  /** "FD", "LD", "SD" or "HD". */
  value: string
  playURL: string
}

/** A video as it starts. Each record is a start of its own, also where nothing differs. */
export interface VideoStart {
  /** A play address, or the path of a saved file. The CC view finds its own. */
  videoUrl: string
  definitions: VideoDefinition[]
  /** The second at which it begins. */
  initialTime: number
  /** Starts the same video from a new address: play addresses expire. */
  renew?: () => void
  /** Fetches the address already. The player keeps the first one for all later videos. */
  element?: HTMLVideoElement
}

/** The chapter being played. */
export interface VideoParams {
  title: string
  /** The chapter's `ccVideoId`, else its `videoId`. */
  videoId: string
  chapterId: Id
  /** 2 for a task course, in which nothing may be skipped the first time. */
  objectType: Id
  /** The furthest second that the learner has reached. */
  maxPlayProcess: number
  /** 1 once the chapter has been watched to its end. */
  playEnd: Id
}

export interface PlayerProps {
  videoParams: VideoParams
  start: VideoStart
  /** False plays on the CC view. */
  isAli?: boolean
  /** The chapter tree, for the selection list and the next button. */
  lists?: Chapter[]
  /** False lets only free auditions be chosen from `lists`. */
  look?: boolean
  isDownloader?: boolean
  /** Another chapter was chosen and is on its way. */
  awaitsNext?: boolean
  /** "0" plays with the school's own CC account, anything else with its leader's. */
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
  /** Also when the next button is pressed on the last chapter. */
  ended: []
  error: [reason: string]
  loadedmetadata: [event: { detail: { duration: number } }]
  timeupdate: [event: { detail: VideoTime }]
  fullscreenchange: [event: { detail: { fullScreen: boolean } }]
  controlstoggle: [event: { detail: { show: boolean } }]
  changeVideo: [chapter: Chapter]
  startDownload: [videoId: string]
  onDefinition: [definition: VideoDefinition]
  /** The player has changed its speed already. */
  onSpeed: [rate: number]
  /** The CC view is ready. */
  init: []
}

/** What a page does with its player, whichever back-end plays. */
export interface PlayerHandle {
  /** Goes to a second of the video, and plays. */
  seek(seconds: number): void
  play(): void
  _pause(): void
  /** By the learner, or for a question: it does not go on by itself. */
  isPaused(): boolean
  /** Gives up its video and asks for the next address, before the page draws the change. */
  fetchAhead(url: string): Promise<void>
  exitFullScreen(): void
}

export type Emit = <Name extends keyof PlayerEvents>(
  name: Name,
  ...details: PlayerEvents[Name]
) => void

/** What the player asks of either back-end. */
export interface BackEnd {
  play(): void
  pause(): void
  stop(): void
  isPaused(): boolean
  seekTo(seconds: number): void
  playbackRate?(rate: number): void
  fetchAhead?(url: string): Promise<void>
  toggleFullScreen(on: boolean): void
}
