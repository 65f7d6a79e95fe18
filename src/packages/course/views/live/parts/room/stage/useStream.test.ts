/*
 * Plays room events to useStream, useLayout and useLiveLottery, set up together, and compares the
 * hint, the layout and the orders to the player with what is expected. Most tests call enter for a
 * viewer and feed it a line of steps that mixes events with waits on the fake clock. The record of
 * ended classes outlives a single entry, so the tests about entering again share a chapterId on
 * purpose. The last table tests doubleTap alone.
 */
import { randomUUID } from 'node:crypto'
import { expect, test, vi } from 'vitest'
import { inClass } from '@tests/unit/liveClass'
import { useLiveLottery } from '../activities/useLiveLottery'
import { doubleTap } from './doubleTap'
import { useLayout } from './useLayout'
import { useStream } from './useStream'

const [waiting, onAir, ended, banned] = ['直播未开始', '', '直播结束', '直播已封禁，请联系管理员']

/**
 * A random chapterId keeps a class that ended in one test out of the others, because useStream
 * remembers ended classes for the whole module.
 */
function enter(hasSlides: boolean, chapterId: string = randomUUID(), liveStatus = '1') {
  const orders: string[] = []
  // Resolves to true, since push returns the new length, which is at least 1.
  const orderPlayer = async (order: string) => orders.push(order) > 0
  const { part, ...room } = inClass(() => {
    const layout = useLayout(hasSlides, orderPlayer)
    const stream = useStream(layout, orderPlayer, { chapterId, liveStatus })
    return { layout, stream, lottery: useLiveLottery({ id: 'me', groupid: '' }, layout, stream) }
  })
  /** Takes events as "name" or "name=value", and waits in milliseconds. */
  function happen(steps: string) {
    for (const [step = '', value] of steps.split(' ').map((one) => one.split('=')))
      if (Number(step)) vi.advanceTimersByTime(Number(step))
      else room.emit(step, value)
  }
  return { ...part, ...room, orders, happen }
}

// With slides, going live takes 2000 ms, so 1999 still waits. A ban during that wait counts the
// stream as running, hence unban_stream goes on air at once. If nothing was published, lifting the
// ban leaves the banned hint.
test.each([
  ['publish_stream 1999', waiting],
  ['publish_stream 2000', onAir],
  ['publish_stream 500 end_stream 3000', ended],
  ['publish_stream 500 ban_stream 3000', banned],
  ['publish_stream 500 ban_stream unban_stream', onAir],
  ['ban_stream unban_stream 3000', banned],
  ['isBan_log=1 publish_stream 3000', banned],
  ['isBan_log=1 publish_stream unban_stream', onAir],
  ['isBan_log=1 isPublishing_log=1', banned],
  ['isPublishing_log=1 isBan_log=0', onAir],
  ['isPublishing_log=0 isPublishing_log=1', onAir],
  ['isPublishing_log=1 isPublishing_log=0', ended],
  ['isPublishing_log=0 isBan_log=1 isPublishing_log=1', banned],
  ['isPublishing_log=1 isBan_log=1 isBan_log=0', onAir],
  ['isPublishing_log=1 ban_stream end_stream unban_stream', ended],
])('A room with slides after %s says "%s"', (steps, hint) => {
  const { happen, stream, layout } = enter(true)
  happen(steps)
  expect([stream.hintLiveNotText, layout.playerView]).toEqual([hint, hint === onAir])
  if (hint === onAir) expect(layout.dbView).toBe(true)
})

test('A learner who enters again after the end reads that, until the class goes on', () => {
  enter(false, 'a').happen('publish_stream end_stream')
  const { happen, stream } = enter(false, 'a')
  // This state equals the initial isPublishing, so the handler returns early and the hint chosen
  // at the entry stays.
  happen('isPublishing_log=0')
  expect(stream.hintLiveNotText).toBe(ended)
  happen('publish_stream')
  expect(enter(false, 'a').stream.hintLiveNotText).toBe(waiting)
})

test('A class that has not begun is not over, whatever has ended in its room', () => {
  // The first visit marks 'b' as ended. On the second, a liveStatus of 2 removes that mark before
  // the hint is chosen.
  enter(false, 'b', '2').happen('publish_stream end_stream')
  expect(enter(false, 'b', '2').stream).toMatchObject({ hintLiveNotText: waiting, hasEnded: false })
})

test('A room with video alone goes live at once, and starts and stops its player', () => {
  const { happen, stream, orders } = enter(false)
  happen('publish_stream')
  expect(stream.hintLiveNotText).toBe(onAir)
  happen('ban_stream unban_stream end_stream')
  // The ban gives exitFullScreen and then stop, its lifting gives play, and the end gives
  // exitFullScreen without a stop.
  expect(orders).toEqual(['play', 'exitFullScreen', 'stop', 'play', 'exitFullScreen'])
})

test('A room that the viewer has left does not go live any more', () => {
  const { happen, leave } = enter(true)
  happen('publish_stream')
  leave()
  // publish_stream has started the wait of 2000 ms, which must go with the viewer.
  expect(vi.getTimerCount()).toBe(0)
})

test('The controls disappear five seconds after the first tap', () => {
  const { happen, stream } = enter(true)
  happen('isPublishing_log=1')
  stream.catchLiving({ detail: 1 })
  happen('4000')
  // The second tap at 4000 ms does not restart the timer, so the controls go at 5000 ms and not at
  // 9000.
  stream.catchLiving({ detail: 1 })
  expect(stream.toggleControls).toBe(true)
  happen('1000')
  expect(stream.toggleControls).toBe(false)
  // Somebody who listens to them needs longer.
  stream.catchLiving({ detail: 0 })
  happen('60000')
  expect(stream.toggleControls).toBe(true)
})

test('A lottery hides the small window; a lost one closes itself, a won one stays during the next', () => {
  const { happen, emit, layout, lottery } = enter(true)
  happen('start_lottery')
  expect(layout.toggleLottery).toBe(false)

  happen('isPublishing_log=1 start_lottery')
  layout.bindTogglePlayer()
  expect(layout).toMatchObject({ playerView: false, toggleDocument: true })
  layout.bindSwitchover()
  expect(layout).toMatchObject({ playerView: true, toggleDocument: false })
  emit('win_lottery', { viewerId: 'a', viewerName: '甲' })
  happen('5000')
  expect(layout).toMatchObject({ toggleLottery: false, toggleDocument: true })

  for (const lotteryCode of [7, 8]) {
    happen('start_lottery')
    // The wins of others, before and after the viewer's own, must not turn it into a loss.
    for (const viewerId of ['a', 'me', 'b']) emit('win_lottery', { viewerId, lotteryCode })
  }
  // 9000 ms is longer than the 5000 after which the lost lottery had closed.
  happen('9000 end_stream')
  expect([layout.toggleLottery, lottery.codes.value]).toEqual([true, ['7', '8']])
  lottery.bindClose()
  expect(layout).toMatchObject({ toggleLottery: false, playerView: false })
})

// The second click has to come less than 350 ms after the first pointerdown: 349 counts, 350 does
// not.
test.each([
  [[0, 50, 200, 349], 1],
  [[0, 50, 200, 350], 0],
  [[0, 350, 400, 450], 0],
])('Touches from and to %o make %i double taps', (times, count) => {
  const tappedTwice = vi.fn()
  const { pointerdown, click } = doubleTap(tappedTwice)
  times.forEach((timeStamp, place) => (place % 2 ? click : pointerdown)({ timeStamp }))
  expect(tappedTwice).toHaveBeenCalledTimes(count)
})
