/*
 * Plays timed touches on a fake clock and checks which elements receive a click after
 * ignoreStrayTaps has been installed. Each step first moves the clock, then sets the element under
 * the finger, and tell sends the events to that element.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { ignoreStrayTaps } from './strayTaps'

/** A touch is no tap to the browser: it has stopped a gliding list. */
type Step = [at: number, what: 'shows' | 'tap' | 'touch', name: string]

const screen = `
  <button class="van-button" id="buy"></button>
  <button class="van-button" id="pay"></button>
  <button id="row"></button>
  <button id="next row"></button>
  <div data-one-control><p id="picture"></p><button id="pause"></button></div>`

let shown: Element | null = null

beforeAll(() => {
  vi.useFakeTimers()
  document.elementFromPoint = () => shown
  ignoreStrayTaps()
})
afterAll(() => void vi.useRealTimers())

function tell(type: string) {
  const event = new MouseEvent(type, { bubbles: true, cancelable: true, detail: 1 })
  // A MouseEvent has no isPrimary, and its own timeStamp need not follow the fake clock, so both
  // are set by hand.
  Object.defineProperties(event, {
    isPrimary: { value: true },
    timeStamp: { value: performance.now() },
  })
  shown!.dispatchEvent(event)
}

// Times are milliseconds from the start of a case. In the second one, pay comes up at 1200: the
// taps at 1400 and 1900 are dropped and the one at 2600 counts, which gives buy, buy, pay.
test.each<[name: string, steps: Step[], taken: string[]]>([
  [
    'a quick finger does not hit what it has called up',
    [
      [0, 'tap', 'row'],
      [400, 'tap', 'next row'],
      [800, 'tap', 'next row'],
      [1500, 'tap', 'next row'],
    ],
    ['row', 'next row'],
  ],
  [
    'a slow finger does not hit the button of a deed that has just come up',
    [
      [0, 'tap', 'buy'],
      [700, 'tap', 'buy'],
      [1200, 'shows', 'pay'],
      [1400, 'tap', 'pay'],
      [1900, 'tap', 'pay'],
      [2600, 'tap', 'pay'],
    ],
    ['buy', 'buy', 'pay'],
  ],
  [
    'a slow finger opens a row as soon as that comes',
    [
      [0, 'tap', 'buy'],
      [700, 'shows', 'row'],
      [800, 'tap', 'row'],
    ],
    ['buy', 'row'],
  ],
  [
    'a button that was covered for a moment takes the next tap',
    [
      [0, 'tap', 'pay'],
      [50, 'shows', 'picture'],
      [700, 'shows', 'pay'],
      [750, 'tap', 'pay'],
    ],
    ['pay', 'pay'],
  ],
  [
    'a finger that has stopped a list opens the row that lies there now',
    [
      [0, 'touch', 'row'],
      [200, 'tap', 'next row'],
    ],
    ['next row'],
  ],
  [
    'a player takes a tap on the button that the first one has called up',
    [
      [0, 'tap', 'picture'],
      [350, 'tap', 'pause'],
    ],
    ['picture', 'pause'],
  ],
])('%s', (_, steps, expected) => {
  // The handler is installed once for all cases, so a minute passes to keep the last case's taps
  // from affecting this one.
  vi.advanceTimersByTime(60_000)
  document.body.innerHTML = screen
  const taken: string[] = []
  for (const element of document.querySelectorAll('[id]'))
    element.addEventListener('click', () => taken.push(element.id))

  const start = performance.now()
  for (const [at, what, name] of steps) {
    // Advances by the difference only: from 700 to 1200 the clock moves 500.
    vi.advanceTimersByTime(start + at - performance.now())
    shown = document.getElementById(name)
    if (what === 'shows') continue
    tell('pointerdown')
    tell('pointerup')
    // A touch ends without a click, as when a finger stops a gliding list.
    if (what === 'tap') tell('click')
  }
  expect(taken).toEqual(expected)
})
