import { plugin } from './plugins'

/** What a login to a live room or its replay tells of the room, its layout and the viewer. */
export interface LiveLogin {
  room?: { name?: string; desc?: string; announcement?: string }
  /** Which of slides, chat and questions the room offers: not 0 for each that it does. */
  template?: { pdfView?: number; chatView?: number; qaView?: number; threePartScreenMode?: number }
  viewer?: { id?: string; name?: string; groupid?: string }
}

interface Room {
  /** The CC account that the room belongs to. */
  userId: string
  roomId: string
  groupid: string
}
type LiveTicket = Room & { userName: string; password: string }
type ReplayTicket = Room & {
  recordId: string
  viewername: string
  viewertoken: string
  playerid: string
}

interface Entrance<Ticket> {
  init(
    options: Ticket & { wx: object; success(login?: LiveLogin): void; fail(why?: unknown): void },
  ): void
}

export interface LiveSdk {
  live: Entrance<LiveTicket>
  replay: Entrance<ReplayTicket>
}

/** Ends once, however often the plug-in calls back. Rejects without the plug-in. */
const login = <Ticket>(entrance: Entrance<Ticket> | undefined, ticket: Ticket) =>
  new Promise<LiveLogin>((resolve, reject) => {
    if (!entrance) throw new Error('This phone has no live rooms')
    entrance.init({ ...ticket, wx: window, success: (told) => resolve(told ?? {}), fail: reject })
  })

export const loginLive = (ticket: LiveTicket) => login(plugin('ccsdk')?.live, ticket)
export const loginReplay = (ticket: ReplayTicket) => login(plugin('ccsdk')?.replay, ticket)
