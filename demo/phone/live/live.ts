/*
 * Runs the demo's live class. A login replaces `visit`, which holds what this viewer's class has
 * come to, and configuring the player then sends the room's history. The player's timer calls
 * `teach`, which emits strokes and page changes as a teacher would. Those events, like the ones
 * from the console, come back through the handlers below, which change `visit`, and the views read
 * their next picture from it.
 */
import dayjs from 'dayjs'
import type { LiveSide, Scalar } from '../../../src/platform/live/liveSdk'
import type { DemoRoom } from '../../data/live/rooms'
import { viewerId } from '../../data/live/talk'
import { commonSide } from './common'
import { tellHistory } from './history'
import { answering, listenerOf, note, orders, vendor } from './orders'
import { practiceCalls } from './practice'
import { slideSize, stepsOfSlide } from './slides'
import { drawBoard, drawPlayer, raise } from './views'

const { emit } = orders
const secondsToStroke = 6

/**
 * A login starts all of this afresh, so bans, roll calls and progress do not pass from one room to
 * the next. Without a room, nothing streams and `teach` stands still.
 */
const newVisit = (room?: DemoRoom, viewerName = '') => ({
  /** The room, until the viewer has received its history. */
  untold: room,
  viewerName,
  isStreaming: Boolean(room?.isPublishing),
  isBanned: Boolean(room?.isBan),
  isAudio: false,
  chatBan: room?.chatBan ?? '',
  /** The roll call that is running. */
  punchId: undefined as Scalar | undefined,
  second: 0,
  step: 0,
  asked: 0,
})
let visit = newVisit()
let playerBox: HTMLElement | undefined

// The console's events also change the room itself, and not only the page.
const on = listenerOf('live')
// These handlers register while the module loads, before the page can add its own through
// `live.on`. Handlers run in order of registration, so `visit` is up to date when the page hears
// of an event.
on('publish_stream', () => (visit.isStreaming = true))
on('end_stream', () => (visit.isStreaming = false))
on('ban_stream', () => (visit.isBanned = true))
on('unban_stream', () => (visit.isBanned = false))
// The payload must arrive as JSON text. The mode becomes a string, because `sendPublicChatMsg`
// compares it with '2', and an empty string means no ban.
on('ban_chat', (told) => (visit.chatBan = String(JSON.parse(String(told)).mode)))
on('unban_chat', () => (visit.chatBan = ''))
on('start_punch', (told) => (visit.punchId = JSON.parse(String(told)).punchId))
on('stop_punch', () => (visit.punchId = undefined))
// A full slide takes no more strokes, so only a page change leads on from it.
on('draw', () => (visit.step += isSlideFull() ? 0 : 1))
// Goes to the first step of the next slide, however many strokes are missing: steps 4, 5 and 7 all
// lead to 8.
on('page_change', () => (visit.step += stepsOfSlide - (visit.step % stepsOfSlide)))
on('statechange', (detail) => raise(playerBox, 'statechange', detail))

/**
 * With four steps to a slide, steps 3, 7 and 11 are the last of theirs.
 */
const isSlideFull = () => (visit.step + 1) % stepsOfSlide === 0

function teach(passed: number) {
  // The view's first draw passes 0 and must not count as progress. Time also stops while the
  // stream is off or banned, or the phone is offline.
  if (!passed || !visit.isStreaming || visit.isBanned || !vendor.isOnline) return visit
  visit.second += passed
  // This works because the timer adds quarters of a second, which add up without rounding errors.
  // Each 24th tick gives a multiple of 6 exactly. Steps of 0.1 could miss it.
  if (visit.second % secondsToStroke !== 0) return visit
  // The step is not changed here, but by the handlers of these events, so that the board and the
  // page move together.
  if (isSlideFull()) emit('page_change', { value: slideSize })
  else emit('draw')
  return visit
}

const fullScreen = (method: string, isOn: boolean) =>
  answering(method, () => raise(playerBox, 'fullscreenchange', { fullScreen: isOn }))

export const live: LiveSide = {
  ...commonSide(
    'live',
    (room, viewerName) => (visit = newVisit(room, viewerName)),
    () => visit.step,
  ),
  ...practiceCalls,
  createView(name, box) {
    if (name === 'drawing') return drawBoard(box, () => visit.step)
    // The box of the player is also the target for the player's events. Until it is known, `raise`
    // does nothing.
    playerBox = box
    return drawPlayer(box, teach)
  },
  configLivePlayer() {
    note('configLivePlayer')
    const room = visit.untold
    // Cleared first, so that a second configuration during the same visit does not repeat the
    // history.
    visit.untold = undefined
    // Waits until the calling code has finished, so the page has its player before the first event
    // arrives.
    if (room) queueMicrotask(() => tellHistory(room))
    return {
      play: answering('play', () => raise(playerBox, 'statechange', { code: 2004 })),
      stop: answering('stop', () => {}),
      requestFullScreen: fullScreen('requestFullScreen', true),
      exitFullScreen: fullScreen('exitFullScreen', false),
    }
  },
  sendPublicChatMsg(msg) {
    note('sendPublicChatMsg', msg)
    const said = { userid: viewerId, username: visit.viewerName, msg, status: '0' }
    // Mode '2' refuses the message with a notice. Under any other ban the message comes back as a
    // silenced one, and without a ban as an ordinary one.
    if (visit.chatBan === '2') emit('information', '全体禁言中')
    else emit(visit.chatBan ? 'silence_user_chat_message' : 'chat_message', said)
  },
  sendQuestionMsg(content) {
    note('sendQuestionMsg', content)
    const triggerTime = dayjs().format('YYYY-MM-DD HH:mm:ss')
    const asker = { userId: viewerId, userName: visit.viewerName }
    // The ids count from `own-1` within a visit, and start again after the next login.
    emit('question', { value: { id: `own-${++visit.asked}`, ...asker, content, triggerTime } })
  },
  streamRoute: (line) => note('streamRoute', line),
  streamMode(mode) {
    note('streamMode', mode)
    visit.isAudio = mode === 'audio'
  },
  // Notes are stored as JSON, which would lose the `detail` of an event object, so it is taken out
  // first.
  heartReport: (event) => note('heartReport', (event as CustomEvent).detail),
  viewerPunch: answering('viewerPunch', () => {
    const { punchId } = visit
    return { data: punchId ? { isExists: true, punch: { id: punchId } } : { isExists: false } }
  }),
  commitPunch: answering('commitPunch', () => ({ success: true })),
}
