/*
 * Checks where the video comes from: plain files, lists played through hls.js or by the browser,
 * addresses that fail or expire, and a start position handed over by another program. The journeys
 * order an answer for the address, or change the address in the page, and then read the state of
 * the video element. An address that begins with blob: shows that hls.js feeds the element, any
 * other that the browser loads it directly. Errors that a journey provokes are announced before
 * they occur.
 */
import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { topPage } from '../../browser/onPage'
import { playing, tapControl, tapProgress, videoState } from '../../browser/steps/video'

const course = '/packages/course/views/coursePlay/coursePlay?id='
/**
 * Orders a single answer that offers one definition at the given address. Later requests get the
 * usual addresses again.
 */
const onlyAt = (playURL: string) => ({
  path: '/api-pro/school/course/video/playUrls',
  body: { code: 200, data: [{ definition: 'SD', playURL }] },
  times: 1,
})

journey('Lists play through hls.js, also under an address that does not say so', async (help) => {
  const { page, open, tap, signedIn, school } = help
  const libraries: string[] = []
  // Collects requests for the hls.js library. The empty list below shows that a plain file does
  // not load it.
  page.on('request', (asked) => /hls[^/]*light/.test(asked.url()) && libraries.push(asked.url()))
  await signedIn()
  await open(`${course}11177`)
  await playing(page)
  expect(libraries).toEqual([])

  await school.order(onlyAt('/demo/videos/hls1/lesson.m3u8?sign=1'))
  await tap('基本概念与常用术语')
  await expect.poll(async () => (await videoState(page)).address).toMatch(/^blob:/)
  await playing(page, 1.5)
  await tapProgress(page, 90)
  await playing(page, 88)

  // Some browsers can play a list by themselves, so give the element something that it cannot play.
  await page.route('**/hls2/lesson', (route) =>
    route.fulfill({
      body:
        route.request().resourceType() === 'media' ? '?' : readFileSync('demo/videos/lesson.m3u8'),
    }),
  )
  await school.order(onlyAt('/demo/videos/hls2/lesson'))
  await tap('高频考点精讲（上）')
  await playing(page)
  expect((await videoState(page)).address).toMatch(/^blob:/)
})

journey('A list whose host lets no page read it plays by the browser itself', async (help) => {
  const { open, signedIn, school, page, expectError } = help
  // The answers carry no CORS header and the port makes this another origin, so scripts cannot
  // read them, although a video element may play them.
  const host = createServer(({ url }, response) => response.end(readFileSync(`demo/videos${url}`)))
  // Port 0 lets the system choose a free one, which is known only after the listening event.
  // Through unref, the server does not keep the process alive if the journey fails before closing
  // it.
  await once(host.listen(0, '127.0.0.1').unref(), 'listening')
  const address = `http://127.0.0.1:${(host.address() as AddressInfo).port}/lesson.m3u8`
  expectError(/blocked by CORS policy/)
  expectError(/ERR_FAILED/)
  await signedIn()
  await school.order(onlyAt(address))
  await open(`${course}11177`)
  await playing(page)
  // The plain address instead of blob: proves that the browser plays the list.
  expect(await videoState(page)).toMatchObject({ address })
  host.close()
})

journey('An app that came by https fetches lists by https too', async ({ page, open }) => {
  await open()
  const { origin } = new URL(page.url())
  // Its services stay silent: they would name pictures at an address that browsers keep from it.
  await page.route('https://learn.example/**', () => {})
  // Playwright asks the route added last first, so these requests reach the real app and only the
  // others stay silent.
  await page.route('https://learn.example/mobile/**', async (route) => {
    const { pathname } = new URL(route.request().url())
    await route.fulfill({ response: await route.fetch({ url: origin + pathname }) })
  })
  const headers = { 'access-control-allow-origin': '*' }
  // Only https is answered here, and the header lets a page of another origin read it.
  await page.route('https://video.example/**', (route) => route.fulfill({ body: 'list', headers }))
  await page.goto('https://learn.example/mobile/')
  await topPage(page).waitFor()
  // A page under https may not fetch over http, so the text arrives only if the app changes the
  // address.
  const list = () => fetch('http://video.example/lesson.m3u8').then((answer) => answer.text())
  expect(await page.evaluate(list)).toBe('list')
})

journey('Of a long lesson in pieces, the phone holds only what is near', async (help) => {
  const { page, open, tap, signedIn, school } = help
  // The head is what precedes the first piece. Splitting removes the marker from the pieces, and
  // the join below puts it back.
  const [head, ...pieces] = readFileSync('demo/videos/lesson.m3u8', 'utf8').split('#EXTINF')
  // Each copy starts with a discontinuity, because its time stamps begin anew.
  const twoMinutes = ['#EXT-X-DISCONTINUITY\n', ...pieces].join('#EXTINF')
  // A player stops at the first end mark, so the ten copies lose theirs and one is added at the
  // very end.
  const body = (head + twoMinutes.repeat(10)).replaceAll('#EXT-X-ENDLIST', '')
  await page.route('**/long/lesson.m3u8', (route) =>
    route.fulfill({ body: `${body}#EXT-X-ENDLIST` }),
  )
  /** From the first second that the phone holds to the last. */
  const span = () =>
    page
      .locator('video')
      .evaluate(
        ({ buffered }: HTMLVideoElement) => buffered.end(buffered.length - 1) - buffered.start(0),
      )
  await signedIn()
  await open(`${course}11177`)
  await playing(page)
  await school.order(onlyAt('/demo/videos/long/lesson.m3u8'))
  await tap('基本概念与常用术语')
  await playing(page, 1)
  // Jumps far beyond what is loaded, so that old parts have to give way to new ones.
  await page.locator('video').evaluate((video: HTMLVideoElement) => (video.currentTime = 700))
  await playing(page, 701)
  await expect.poll(span).toBeGreaterThan(59)
  // Less than three minutes of about twenty may be held.
  expect(await span()).toBeLessThan(180)
})

journey(
  'A video that failed to load can be retried at the learner’s last position',
  async (help) => {
    const { page, open, tap, see, signedIn, school } = help
    await school.order({ path: '/demo/videos/', status: 404 })
    await signedIn()
    await open(`${course}11102`)
    await see('视频加载失败')
    // Withdraws the 404, so the retry can succeed.
    await school.reset()
    await tap('重试')
    await playing(page, 79)
  },
)

journey('A lesson that stays open overnight continues by itself, unless paused', async (help) => {
  const { page, open, signedIn, school, expectError } = help
  async function stayOvernight() {
    await comeBack(page, 9)
    // The browser needs more of the video, but its address has expired.
    await page.locator('video').evaluate((video: HTMLVideoElement) => {
      // Changing the source makes the element load anew, and the expired address is refused with
      // 403.
      video.src = video.src.replace(/until=\d+/, 'until=1')
    })
  }
  await signedIn()
  await open(`${course}11101`)
  await playing(page, 46)
  // Also clears the recorded requests, so the count below covers the night only.
  await school.reset()
  expectError(/403/)
  await stayOvernight()
  await playing(page, 46)
  expect(await school.requests('/api-pro/school/course/video/playUrls')).toHaveLength(1)

  await tapControl(help, '暂停')
  const { second } = await videoState(page)
  await stayOvernight()
  // The position returns in whole seconds: paused at 47.6, the lesson stands at 47.
  await expect.poll(async () => (await videoState(page)).second).toBe(Math.floor(second))
  expect((await videoState(page)).isPlaying).toBe(false)
  await tapControl(help, '播放')
  await playing(page, second)
})

journey('A lesson that was paused overnight begins where it is dragged to', async (help) => {
  const { page, open, signedIn, expectError } = help
  await signedIn()
  await open(`${course}11101`)
  await playing(page, 46)
  await tapControl(help, '暂停')
  await comeBack(page, 9)
  expectError(/403/)
  // This part of the video has not been loaded yet, and its address has expired.
  await page
    .locator('video')
    .evaluate((video: HTMLVideoElement) =>
      video.addEventListener(
        'seeking',
        () => (video.src = video.src.replace(/until=\d+/, 'until=1')),
        { once: true },
      ),
    )
  await tapProgress(page, 90)
  await expect
    .poll(() => videoState(page))
    .toMatchObject({ second: expect.closeTo(90, -1), isPlaying: false })
  await tapControl(help, '播放')
  await playing(page, 88)
})

journey('A browser that wants a tap before it makes a sound gets a button', async (help) => {
  const { page, open, tap, signedIn } = help
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype
    HTMLMediaElement.prototype.play = () => Promise.reject(new DOMException('', 'NotAllowedError'))
    // The press restores the real method before the click that follows it, just as a browser
    // permits sound after a gesture.
    addEventListener('pointerdown', () => (HTMLMediaElement.prototype.play = play))
  })
  await signedIn()
  await open(`${course}11177`)
  await tap('开始播放')
  await playing(page)
})

for (const [player, id] of Object.entries({ platform: 11102, CC: 11104 }))
  journey(
    `Another program resumes the first video on the ${player} player, no other`,
    async (help) => {
      const { page, open, tap, signedIn } = help
      // Stringified here as the text that the phone hands over, and once more below to become a
      // literal in the script.
      const request = JSON.stringify({ page: course + id, currentPosition: 50 })
      await page.addInitScript(`window.phonePlugins = { runtime: {
      launchArguments: () => ${JSON.stringify(request)},
      version: () => ({ name: '3.5.9', code: 359 }),
    } }`)
      await signedIn()
      await open()
      await playing(page, 51)
      await tap('基本概念与常用术语')
      // The position 50 is used up by the first video, so the next chapter starts near its
      // beginning.
      await playing(page, 3)
    },
  )
