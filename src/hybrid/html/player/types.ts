/** What the host hands to `init`. Without `sourceUrl`, the video of the address plays by `playAuth`. */
export interface PlayerData {
  cover?: string
  time?: number | string
  sourceUrl?: string
  playAuth?: string
}

/** What the page needs of a player, its own or the vendor's. Times are seconds. */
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
