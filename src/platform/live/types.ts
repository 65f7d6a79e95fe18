import type { Scalar } from './events'

export interface Callbacks<Answer = unknown> {
  success(answer: Answer): void
  fail(why?: unknown): void
}

/** What a login to a live room or its replay returns about the room, its layout and the viewer. */
export interface LiveLogin {
  room?: { name?: string; desc?: string; announcement?: string }
  /** Which of slides, chat and questions the room offers: anything but 0 means yes. */
  template?: { pdfView?: number; chatView?: number; qaView?: number; threePartScreenMode?: number }
  viewer?: { id?: string; name?: string; groupid?: string }
}

interface Room {
  /** The CC account that the room belongs to. */
  userId: string
  roomId: string
  groupid: string
}
export type LiveTicket = Room & { userName: string; password: string }
export type ReplayTicket = Room & {
  recordId: string
  viewername: string
  viewertoken: string
  playerid: string
}

export type ViewName = 'live-player' | 'drawing' | 'replay-player' | 'drawing-replay'

/** A player or board of the vendor. It dispatches its events on its box, with a `detail`. */
export interface View {
  update(settings: Record<string, unknown>): void
  destroy(): void
}

/** What a running class and a recording both offer. */
export interface Side<Ticket> {
  init(options: Ticket & { wx: object } & Callbacks<LiveLogin | undefined>): void
  /** A handler cannot be removed again. */
  on(event: string, handler: (payload: unknown) => void): void
  createView(name: ViewName, box: HTMLElement): View
  getPlayerUrls(options: Callbacks<string>): void
  /** The board as the address of a picture, or an empty text if there is none. */
  getCanvasToImg(): string
  /** Returns HTML in which emoji codes are replaced by pictures. */
  showEm(text: string): string
  requestDocFullScreen(): void
  exitDocFullScreen(): void
}

export type PlayerContext = Record<
  'play' | 'stop' | 'requestFullScreen' | 'exitFullScreen',
  (options: Callbacks & { direction?: 0 }) => void
>

export interface Practice {
  id: Scalar
  /** 1 single choice, 2 multiple choice. */
  type: Scalar
  options: { id: Scalar; index: Scalar }[]
}

export interface PracticeResult {
  /** 1 right, 0 wrong. */
  answerResult?: Scalar | null
}

export interface PracticeStatis {
  /** How many viewers have chosen each option. */
  options?: { index?: Scalar; count?: Scalar }[] | null
}

export interface PracticeRank {
  /** The best first. */
  ranking?: { viewerName?: string }[] | null
}

type PracticeCall<Datas = unknown, More = unknown> = (
  options: { practiceId: Scalar } & More & Callbacks<{ data: { datas: Datas } }>,
) => void

export interface LiveSide extends Side<LiveTicket> {
  configLivePlayer(page: object, wx: object): PlayerContext
  sendPublicChatMsg(text: string): void
  sendQuestionMsg(text: string): void
  streamRoute(line: number): void
  streamMode(mode: 'video' | 'audio'): void
  heartReport(stateChange: unknown): void
  getPracticeInformation: PracticeCall<{ practice: Practice }>
  submitPractice: PracticeCall<PracticeResult, { options: string }>
  getPracticeStatis: PracticeCall<PracticeStatis>
  getPracticeRank: PracticeCall<PracticeRank>
  viewerPunch(options: Callbacks<{ data: { isExists: boolean; punch?: { id: Scalar } } }>): void
  commitPunch(options: { punchId: Scalar } & Callbacks): void
}

export interface ReplaySide extends Side<ReplayTicket> {
  play(): void
  pause(): void
  seek(seconds: number): void
  requestFullScreen(): void
  exitFullScreen(): void
}

export interface LiveSdk {
  live: LiveSide
  replay: ReplaySide
}
