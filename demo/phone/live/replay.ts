/*
 * Plays a recording by moving one clock, `visit.second`. The player's timer calls `run`, which
 * advances the clock through `goTo`, as do seeking and restarting. `goTo` sends the chat and slide
 * events that the move has reached, and the board derives its step from the same clock. A login
 * starts a new visit with the room's length.
 */
import type { ReplaySide } from '../../../src/platform/live/liveSdk'
import { chat } from '../../data/live/talk'
import { commonSide } from './common'
import { tellRecords } from './history'
import { note, orders, vendor } from './orders'
import { slideSize, stepsOfSlide } from './slides'
import { drawBoard, drawPlayer, raise } from './views'

const secondsToStroke = 6

const newVisit = (duration = 0) => ({ duration, second: 0, isPlaying: false, unsaid: chat })
let visit = newVisit()
let playerBox: HTMLElement | undefined

/**
 * At second 23 this is step 3, still on slide 0. At second 24, step 4 begins slide 1.
 */
const step = () => Math.floor(visit.second / secondsToStroke)
const slide = () => Math.floor(step() / stepsOfSlide)

function goTo(second: number) {
  const slideBefore = slide()
  // The exact cap lets `run` and `play` recognise the end by equality, even at a high speed.
  visit.second = Math.min(second, visit.duration)
  const reached = visit.unsaid.filter(({ time }) => time <= visit.second)
  // Cuts off as many messages as were reached, which is right only while `chat` is sorted by time.
  // Going back does not send a message again.
  visit.unsaid = visit.unsaid.slice(reached.length)
  if (reached.length > 0) orders.emit('chat_msg_sync', reached)
  // A jump over several slides sends a single event.
  if (slide() !== slideBefore) orders.emit('pages_change_sync', slideSize)
  raise(playerBox, 'timeupdate', { currentTime: visit.second, duration: visit.duration })
}

function turn(state: 'play' | 'pause' | 'ended') {
  visit.isPlaying = state === 'play'
  raise(playerBox, state)
}

function run(passed: number) {
  if (!visit.isPlaying || !vendor.isOnline) return visit
  goTo(visit.second + passed * vendor.speed)
  if (visit.second === visit.duration) turn('ended')
  return visit
}

export const replay: ReplaySide = {
  ...commonSide('replay', (room) => (visit = newVisit(room.seconds)), step),
  createView(name, box) {
    if (name === 'drawing-replay') return drawBoard(box, step)
    playerBox = box
    // Runs once `createView` has returned its view. `goTo(0)` then tells the page the duration
    // before anything plays.
    queueMicrotask(() => {
      tellRecords()
      goTo(0)
    })
    return drawPlayer(box, run)
  },
  play() {
    note('play')
    // A finished replay starts again from the beginning.
    if (visit.second === visit.duration) goTo(0)
    turn('play')
  },
  pause() {
    note('pause')
    turn('pause')
  },
  seek(seconds) {
    note('seek', seconds)
    // Stop just before the end. The page plays after each seek, and would restart a finished
    // replay.
    goTo(Math.min(seconds, visit.duration - 0.25))
  },
  requestFullScreen: () => note('requestFullScreen'),
  exitFullScreen: () => note('exitFullScreen'),
}
