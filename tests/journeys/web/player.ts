/*
 * Tests the web player from the side of the page around it. A script records the messages that the
 * player posts, and calls go to the functions that it puts on window. The journeys combine these
 * two channels with taps on the visible controls, first for an ordinary video file and then for a
 * protected one that depends on a vendor's script.
 */
import type { Page } from 'playwright-core'
import { expect, journey } from '../../browser/journey'
import { playing, videoState } from '../../browser/steps/video'
import { webPages } from '../../browser/steps/webPages'

/**
 * An intersection, because an index signature of functions would not allow a list as a property of
 * the same type.
 */
type Host = Record<string, (given?: unknown) => void> & { posted: unknown[] }

/**
 * Stands in for the app's page that shows the player. It receives the player's messages and calls
 * its functions.
 */
async function hostPlayer(page: Page, query: string) {
  // Runs before the page's own scripts, so the first message is recorded too. The page is opened
  // at the top, where window.parent is the window itself, so messages to the parent arrive here.
  await page.addInitScript(() => {
    const posted: unknown[] = []
    Object.assign(window, { posted })
    addEventListener('message', ({ data }) => posted.push(data.data))
  })
  await page.goto(`${webPages}/aliplayer.html?${query}`)
  return {
    lastPosted: () => page.evaluate(() => (window as unknown as Host).posted.at(-1)),
    // The name and the value travel in one object, as evaluate passes on a single argument.
    call: (name: string, given?: unknown) =>
      page.evaluate((it) => (window as unknown as Host)[it.name]!(it.given), { name, given }),
  }
}

/**
 * The start is included and the end is not: between(3, 20) accepts 3 and refuses 20.
 */
const between = (from: number, to: number) => ({
  action: 'videoMessage',
  currentTime: expect.toSatisfy((second: number) => second >= from && second < to),
})

journey('The web player asks for a video, plays it and reports', async ({ page, tap }) => {
  const { call, lastPosted } = await hostPlayer(
    page,
    'initialTime=20&logoVideo=/mobile/favicon.svg?%',
  )
  await expect.poll(lastPosted).toEqual({ action: 'videoInit' })
  // A time of 0 must not replace initialTime, so playing is expected to start from 20.
  await call('init', { sourceUrl: '/demo/videos/sample/SD.mp4', time: 0 })
  await expect.poll(lastPosted).toMatchObject(between(20, 40))
  await page.setViewportSize({ width: 844, height: 390 })
  const bar = (await page.locator('.bar').boundingBox())!
  // On a phone turned sideways, the bar has to end exactly at the lower edge.
  expect(bar.y + bar.height).toBe(390)
  await tap('暂停')
  await call('seek', 3)
  // The upper limit of 20 keeps out reports from before the seek.
  await expect.poll(lastPosted).toMatchObject(between(3, 20))
  await call('stop')
  await page.locator('video').waitFor({ state: 'detached' })
  await tap('返回')
  await expect.poll(lastPosted).toEqual({ action: 'back' })
})

journey('A paused web player stays where it is when it loads again', async ({ page, tap }) => {
  const { call } = await hostPlayer(page, 'initialTime=20')
  await call('init', { sourceUrl: '/demo/videos/sample/SD.mp4' })
  await playing(page, 20)
  await tap('暂停')
  await page.getByLabel('进度').fill('90')
  // An iPhone does that after an interruption.
  await page.locator('video').evaluate((video: HTMLVideoElement) => video.load())
  // Nothing should happen here, so there is no event to wait for. A player that wrongly starts
  // again gets a second to show it.
  await page.waitForTimeout(1000)
  expect(await videoState(page)).toMatchObject({ second: 90, isPlaying: false })
  await tap('播放')
  await playing(page, 90)
})

/** Runs in the browser. Stands in for the vendor's script, and plays only video 7 with its auth. */
function loadVendor() {
  // Playwright sends this function to the browser as text, so it can use nothing from outside its
  // own body.
  function Aliplayer({ vid, playauth }: Record<string, string>) {
    const reports: Record<string, () => void> = {}
    let position = 0
    // Reports later, because the caller can add its listeners only after it has received the
    // player. Called at once, the lookup would find none and throw.
    setTimeout(() => reports[vid === '7' && playauth === 'auth' ? 'ready' : 'error']!())
    return {
      on: (name: string, listener: () => void) => (reports[name] = listener),
      play: () => reports.play!(),
      seek: (seconds: number) => (position = seconds),
      getCurrentTime: () => position,
      // The half second shows that the reported duration is cut to 90, where rounding would give
      // 91.
      getDuration: () => 90.5,
    }
  }
  Object.assign(window, { Aliplayer, AliPlayerComponent: {} })
}

journey("A protected video needs the vendor's player", async ({ page, see, gone }) => {
  const { call, lastPosted } = await hostPlayer(page, 'videoId=7')
  await call('init', { playAuth: 'auth' })
  await see('无法播放该视频')

  await page.evaluate(loadVendor)
  // The same page tries again after its failure, so a successful start also has to remove the
  // message.
  await call('init', { playAuth: 'auth', time: 12 })
  await gone('无法播放该视频')
  await expect.poll(lastPosted).toMatchObject({ currentTime: 12, videoDuration: 90 })
})
