/*
 * Feeds made-up touches to the recogniser and compares what it tells its listeners. `surface`
 * keeps one recogniser and one running clock, so touches made through the same `touch` can affect
 * each other, as double taps must.
 */
import { expect, test } from 'vitest'
import { recogniseGestures } from './gestures'

function surface() {
  const told: string[] = []
  let time = 0
  const follower = recogniseGestures({
    tap: () => told.push('tap'),
    across: (share) => told.push(`across ${share}`),
    upwards: (pixels, half) => told.push(`${half} up ${pixels}`),
    swipeEnd: () => told.push('end'),
  })
  /** A touch through the points "x,y x,y …" on a surface 600 wide. */
  function touch(way: string, { after = 1000, held = 50 } = {}) {
    const [first, ...others] = way.split(' ').map((point) => {
      const [x, y] = point.split(',').map(Number)
      return { x: x!, y: y! }
    })
    // `after` runs from the last lift to this touch, but the recogniser compares lifts: 200 plus
    // 50 held is 250, within its 300.
    time += after
    follower.down({ ...first!, time }, { clientWidth: 600 })
    others.forEach(follower.move)
    time += held
    follower.up({ time })
    // Emptying the list gives each touch only its own calls.
    return told.splice(0)
  }
  return touch
}

// In the bending swipe, x goes from 100 to 250 and then 70: 150 / 600 is 0.25, and -30 / 600 is
// -0.05, although the finger has by then moved further down.
test.each([
  ['a trembling finger', '100,100 104,97', ['tap']],
  ['a swipe that bends', '100,100 250,100 70,300', ['across 0.25', 'across -0.05', 'end']],
  ['more down than across', '100,100 106,108 400,90', ['left up -8', 'left up 10', 'end']],
  ['a swipe that leaves its half', '300,100 290,60', ['right up 40', 'end']],
  ['a swipe back to its start', '100,100 160,100 100,100', ['across 0.1', 'across 0', 'end']],
])('Gestures: %s', (_, way, told) => expect(surface()(way)).toEqual(told))

test('A double tap, a tap right after a swipe and a long press are no taps', () => {
  const touch = surface()
  expect(touch('1,1')).toEqual(['tap'])
  expect(touch('1,1', { after: 200 })).toEqual([])
  touch('1,1 90,1')
  expect(touch('1,1', { after: 200 })).toEqual([])
  expect(touch('1,1', { held: 1000 })).toEqual([])
  expect(touch('1,1', { after: 300 })).toEqual(['tap'])
})
