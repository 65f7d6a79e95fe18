import type { Page } from 'playwright-core'
import { moveHand } from '../drag'
import type { Phone } from '../phone'

type Share = [x: number, y: number]

/** What the video element on the top page is really doing. */
export const videoState = (page: Page) =>
  page.locator('video:not(.covered *)').evaluate((video: HTMLVideoElement) => ({
    address: video.currentSrc,
    second: video.currentTime,
    isPlaying: !video.paused,
    rate: video.playbackRate,
    volume: video.volume,
  }))

/** Waits until the video plays somewhere between these two seconds. */
export const playing = (page: Page, from = 0.1, to = from + 10) =>
  page.waitForFunction(
    ([least, most]) => {
      const video = document.querySelector<HTMLVideoElement>('video:not(.covered *)')
      if (!video || video.paused || video.readyState < video.HAVE_FUTURE_DATA) return false
      return least! <= video.currentTime && video.currentTime <= most!
    },
    [from, to],
  )

/** Taps the picture until a control shows, and then taps that. The player ignores a double tap. */
export async function tapControl({ page, tap }: Pick<Phone, 'page' | 'tap'>, name: string) {
  const control = page.locator('.player-stage').getByRole('button', { name, exact: true })
  await showBars(page)
  await tap(control)
  // The bars close when the full screen starts. The next step must not find the old ones.
  if (name === '全屏') await control.waitFor({ state: 'hidden' })
}

/**
 * A loading player ignores the tap, and a second tap before the first has taken effect undoes it.
 */
export async function showBars(page: Page) {
  // A bar that is sliding away still counts as visible.
  const bar = page
    .getByRole('slider', { name: '播放进度' })
    .locator('xpath=self::*[not(ancestor::*[contains(@class, "-leave-active")])]')
  for (let tries = 0; tries < 40 && !(await bar.isVisible()); tries++) {
    await page.touchscreen.tap(...(await onScreen(page, '.gesture', [0.3, 0.35])))
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 350)))
  }
}

/** Taps the progress bar at a second of the demo school's lesson. */
export async function tapProgress(page: Page, second: number) {
  await showBars(page)
  // The bar must have come to rest.
  await page.getByLabel('播放进度').tap({ trial: true })
  await page.touchscreen.tap(
    ...(await onScreen(page, '[aria-label="播放进度"]', [second / 120, 0.5])),
  )
}

/** Moves a finger over the picture, between two places given as shares of its width and height. */
export async function swipePicture(page: Page, from: Share, to: Share) {
  const [start, end] = [
    await onScreen(page, '.gesture', from),
    await onScreen(page, '.gesture', to),
  ]
  await moveHand(page, { x: start[0], y: start[1] }, { x: end[0], y: end[1] })
}

/**
 * Converts a place in the player to one on the screen. The learner turns the phone if the player
 * lies across.
 */
async function onScreen(page: Page, selector: string, [along, down]: Share): Promise<Share> {
  const { x, y, width, height } = (await page.locator(selector).boundingBox())!
  return height > width
    ? [x + width * (1 - down), y + height * along]
    : [x + width * along, y + height * down]
}
