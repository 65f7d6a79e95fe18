/** The CC video service's own view, as the phone's shell hands it over. Times are seconds. */
export interface CCView {
  setAutoPlay(on: boolean): void
  /** The view loads the video and then raises `onPrepared`. */
  setVideoPlayInfo(info: PlayInfo, done: () => void): void
  start(): void
  pause(): void
  stop(): void
  seekTo(seconds: number): void
  setSpeed(rate: number): void
  getCurrentPosition(answer: (seconds: number) => void): void
  getDuration(answer: (seconds: number) => void): void
  getMediaType(answer: (type: MediaType) => void): void
  getDefinitions(answer: (definitions: CCDefinition[]) => void): void
  /** The view loads again, as it does when the medium changes. */
  setDefinition(definition: CCDefinition): void
  /** The view saves the picture itself. */
  getScreenShot(answer: (isSaved: boolean) => void): void
  postBarrageTime(seconds: number): void
  sendBarrage(item: BarrageItem): void
  release(): void

  // Android
  getVideoSize(answer: (size: { videoWidth: number; videoHeight: number }) => void): void
  playModelChanged(toAudio: boolean): void

  // iOS
  changeAspectType(): void
  getVideoData(answer: (media: VideoData) => void): void
  changeMedia(medium: unknown): void
  initBarrage(): void
  setBarrageVideoId(videoId: string): void
  getKnowledgeData(
    video: Pick<PlayInfo, 'videoId' | 'userId'>,
    answer: (point?: KnowledgePoint) => void,
  ): void
}

export interface CCViewEvents {
  onCCViewInit(view: CCView): void
  onPrepared(): void
  onCompletion(): void
  /** `duration` is how far the video has been loaded, in seconds. */
  onBufferingUpdate(event: { detail: { duration: number } }): void
  onBufferingStart(): void
  onBufferingEnd(): void
  onPlayError(reason: string): void
  /** Android: `playmode` 0 means that the video also exists as sound alone. */
  onPlayMode(event: { detail: { playmode: number } }): void
  acceptBarrageEvent(event: { detail: BarrageItem[] }): void
  barrageError(reason: string): void
  sendBarrageSuccess(): void
  sendBarrageError(reason: string): void
  /** The video has reached a knowledge point, or left the last one. */
  Knowledge(event: { detail?: KnowledgePoint }): void
}

export interface PlayInfo {
  videoId: string
  userId: string
  apiKey: string
  verificationCode: string
}

/** 1 video, 2 audio. */
export type MediaType = 1 | 2

export interface CCDefinition {
  quality: string | number
  desp: string
}

export interface VideoData {
  ischange: boolean
  radios: unknown[]
  videos: unknown[]
}

/** A comment that flies across the picture. */
export interface BarrageItem {
  content: string
  color: string
  /** Its place in the video, in milliseconds. */
  pt?: number
}

/** A named stretch of a video. */
export interface KnowledgePoint {
  name: string
  startTime: number
  endTime: number
}
