/*
 * Draws the slide board and the player into the page's boxes, and redraws both from timers. The
 * board only reads the current step, while the player passes the elapsed seconds to `advance`, so
 * its timer is also the clock of the class or recording. Destroying the player view therefore
 * stops that progress as well.
 */
import { getNoteTime } from '../../../src/util/noteTime'
import type { View } from '../../../src/platform/live/liveSdk'
import { picture } from '../../data/pictures'
import { boardPicture } from './slides'

/**
 * In milliseconds. `teach` in the live class needs a fraction of a second that adds up exactly, as
 * 0.25 does.
 */
const frame = 250

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, style: string) {
  const made = document.createElement(tag)
  made.style.cssText = style
  return made
}

/** A view that redraws a few times a second until it is destroyed. */
function ticking(box: HTMLElement, content: HTMLElement, draw: (passed: number) => void): View {
  box.append(content)
  // Fills the view at once. The 0 says that no time has passed yet.
  draw(0)
  // Each tick counts as 0.25 seconds, however late it comes. When the browser slows its timers,
  // the class slows down too, and does not jump ahead.
  const timer = setInterval(() => draw(frame / 1000), frame)
  return {
    // Pages set the size of real pictures. These drawings fit any box.
    update() {},
    destroy() {
      clearInterval(timer)
      content.remove()
    },
  }
}

export function drawBoard(box: HTMLElement, step: () => number) {
  const board = element('img', 'width: 100%; height: 100%; object-fit: contain')
  board.alt = '演示课件'
  // No step is -1, so the first draw sets a picture even at step 0.
  let drawn = -1
  return ticking(box, board, () => {
    // The board is drawn and encoded again only when the step has changed, not four times a
    // second.
    if (drawn !== step()) board.src = boardPicture((drawn = step()))
  })
}

/** `advance` gets the seconds that have passed, and returns what the player shows now. */
export function drawPlayer(
  box: HTMLElement,
  advance: (passed: number) => { second: number; isAudio?: boolean },
) {
  const room = element(
    'div',
    `position: relative; height: 100%; background: linear-gradient(135deg, #a9c4f0, #4f79bd)`,
  )
  const figure = element('div', 'position: absolute; inset: 14% 0 0')
  const clock = element(
    'span',
    `position: absolute; right: 4px; bottom: clamp(3px, 100% - 110px, 48px); padding: 0 4px;
    border: 1px dashed #5a6276; border-radius: 4px; background: #fffc; color: #1f2637;
    font: 10px/1.5 sans-serif`,
  )
  room.append(figure, clock)
  return ticking(box, room, (passed) => {
    // Advances the class or recording first, so the figure and the clock below show the state
    // after this tick.
    const { second, isAudio } = advance(passed)
    const address = picture('symbol', { name: isAudio ? 'headphone' : 'woman-office-worker-light' })
    figure.style.background = `url("${address}") bottom / contain no-repeat`
    clock.textContent = `${isAudio ? '演示音频' : '演示'} ${getNoteTime(second)}`
  })
}

/**
 * Does nothing before there is a player. The event does not bubble, so listeners belong on the box
 * itself. `detail` defaults to an object, so that they can read its fields.
 */
export const raise = (box: HTMLElement | undefined, event: string, detail: unknown = {}) =>
  void box?.dispatchEvent(new CustomEvent(event, { detail }))
