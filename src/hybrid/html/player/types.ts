/**
 * What the host passes to `init`. Without `sourceUrl`, the page plays the video that its address
 * names, with `playAuth`.
 */
export interface PlayerData {
  cover?: string
  time?: number | string
  sourceUrl?: string
  playAuth?: string
}

/** What the page needs from a player, its own or the vendor's. Times are in seconds. */
export interface WebPlayer {
  play(): void
  pause(): void
  seek(seconds: number): void
  getCurrentTime(): number
  getDuration(): number
  dispose(): void
}

export interface PlayerReports {
  ready(): void
  play(): void
  pause(): void
  error(): void
}
