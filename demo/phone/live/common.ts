/*
 * Builds the methods that a live class and a recording share. Login fetches the room, points the
 * shared `vendor` state at this side, and passes the room and the viewer's name to the caller
 * through `entered` before it answers. The slide picture depends on that login too: it combines
 * what the login found out about slides with the caller's own `step`.
 */
import type { ClassKind, LiveLogin } from '../../../src/platform/live/liveSdk'
import type { DemoRoom } from '../../data/live/rooms'
import { viewerId } from '../../data/live/talk'
import { picture } from '../../data/pictures'
import { answering, listenerOf, note, orders, vendor } from './orders'
import { boardPicture } from './slides'

/**
 * The position is the emoji's number, so a name may only be added at the end.
 */
const emoji = `grinning-face smiling-face-with-smiling-eyes grinning-face-with-sweat
  face-with-tears-of-joy winking-face smiling-face-with-heart-eyes thinking-face flushed-face
  loudly-crying-face sleeping-face face-screaming-in-fear smiling-face-with-sunglasses nerd-face
  partying-face thumbs-up clapping-hands flexed-biceps ok-hand rose red-heart`.split(/\s+/)

/** Like the vendor's function, this leaves the rest of the text as it is, including any markup. */
const showEm = (text: string) =>
  text.replace(/\[em2_(\d\d)\]/g, (code, number: string) => {
    // Codes count from 01: `[em2_01]` takes index 0, and `[em2_20]` takes the last name.
    // `[em2_00]` and `[em2_21]` find no name and stay as text.
    const name = emoji[Number(number) - 1]
    return name ? `<img src="${picture('symbol', { name })}">` : code
  })

interface Ticket {
  roomId: string
  userName?: string
  viewername?: string
}

/** What live classes and recordings have in common. `step` tells how far the slides have come. */
export function commonSide(
  kind: ClassKind,
  entered: (room: DemoRoom, viewerName: string) => void,
  step: () => number,
) {
  let hasSlides = false

  async function login({ roomId, userName, viewername }: Ticket): Promise<LiveLogin> {
    const room = await orders.room(roomId)
    if (!room) throw new Error(`There is no room ${roomId}`)
    const { name, desc, announcement, pdfView, chatView, qaView, groupid } = room
    const viewer = { id: viewerId, name: userName ?? viewername ?? '', groupid }
    // Events now reach only the handlers of this kind. A new login also ends an earlier offline
    // state, but keeps the ordered `speed`.
    Object.assign(vendor, { kind, isOnline: true })
    hasSlides = Boolean(pdfView)
    entered(room, viewer.name)
    return { room: { name, desc, announcement }, template: { pdfView, chatView, qaView }, viewer }
  }

  return {
    init: answering('init', login),
    on: listenerOf(kind),
    showEm,
    getPlayerUrls: answering('getPlayerUrls', () => '/demo/videos/sample/SD.mp4'),
    getCanvasToImg() {
      note('getCanvasToImg')
      return hasSlides ? boardPicture(step()) : ''
    },
    requestDocFullScreen: () => note('requestDocFullScreen'),
    exitDocFullScreen: () => note('exitDocFullScreen'),
  }
}
