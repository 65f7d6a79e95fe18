import { logger } from '@/util/logger'
import { isAndroid } from '../system'
import { plugin } from '../plugins'

const log = logger('platform/screen/fullScreen')

/** Android's view flags, without their common prefix. */
const flag = {
  HIDE_NAVIGATION: 0x2,
  FULLSCREEN: 0x4,
  LAYOUT_STABLE: 0x100,
  LAYOUT_HIDE_NAVIGATION: 0x200,
  LAYOUT_FULLSCREEN: 0x400,
  IMMERSIVE_STICKY: 0x1000,
}
const wholeScreen =
  flag.LAYOUT_STABLE |
  flag.LAYOUT_HIDE_NAVIGATION |
  flag.LAYOUT_FULLSCREEN |
  flag.HIDE_NAVIGATION |
  flag.FULLSCREEN
const withStatusBar =
  flag.LAYOUT_STABLE | flag.LAYOUT_HIDE_NAVIGATION | flag.HIDE_NAVIGATION | flag.IMMERSIVE_STICKY

const windowModes: Record<number, number> = {
  0: flag.IMMERSIVE_STICKY,
  2: wholeScreen,
  3: withStatusBar,
  4: flag.LAYOUT_STABLE | flag.LAYOUT_FULLSCREEN,
}

function applyFlags(flags: number | undefined) {
  if (flags !== undefined && isAndroid()) plugin('screen')?.setSystemUiVisibility(flags)
}

/** How a course page uses the screen while it is open and when it is left. */
export const windowFullView = (mode: number) => applyFlags(windowModes[mode])

/** Turns the player to landscape and full screen, or back. */
export function setFullScreen(on: boolean) {
  applyFlags(on ? wholeScreen | flag.IMMERSIVE_STICKY : withStatusBar)
  const screen = plugin('screen')
  if (!screen) return void fillBrowser(on).catch((error) => log.info('No full screen', error))
  screen.unlockOrientation()
  screen.lockOrientation(on ? 'landscape-primary' : 'portrait-primary')
  screen.setFullScreen(on)
}

let isFilled = false

/** A browser rotates only in full screen, and many cannot rotate at all. */
async function fillBrowser(on: boolean) {
  isFilled = on
  if (on) await document.documentElement.requestFullscreen()
  // Leave it again if the learner left before it had opened.
  if (!isFilled) return document.fullscreenElement ? document.exitFullscreen() : undefined
  const { orientation } = window.screen as { orientation: { lock?: (to: string) => unknown } }
  await orientation.lock?.('landscape-primary')
}

/**
 * Calls the listener when the learner leaves by Esc or the back key. Returns a function that stops
 * it.
 */
export function onFullScreenLeft(listener: () => void) {
  const listening = new AbortController()
  const { signal } = listening
  document.addEventListener('fullscreenchange', () => document.fullscreenElement || listener(), {
    signal,
  })
  // Without a full screen of the browser's own, the key reaches the page.
  document.addEventListener('keydown', ({ key }) => key === 'Escape' && listener(), { signal })
  return () => listening.abort()
}
