/*
 * Compares how soon a chapter's first frame shows in the app and in a bare video element that asks
 * for the same kind of play addresses. Both pages run the same script, which lists the times of
 * first frames, and `firstFrame` reads them by number. Each run returns two durations, for the
 * first chapter and the next.
 */
import { median, times, type Bench } from '../bench'
import type { SlowPhone } from '../slowPhone'

/** Records when each address shows its first frame on the page. */
const noteFirstFrames = `window.firstFrames = []
  const { set } = Object.getOwnPropertyDescriptor(HTMLMediaElement.prototype, 'src')
  Object.defineProperty(HTMLMediaElement.prototype, 'src', { set(address) {
    set.call(this, address)
    const note = () =>
      this.isConnected ? firstFrames.push(performance.now()) : requestAnimationFrame(note)
    this.requestVideoFrameCallback(note)
  } })`

/**
 * The time from the end of the latest request for play addresses to the first frame with this
 * number.
 */
async function firstFrame({ page }: SlowPhone, number: number) {
  // Numbers start at 0, so number 1 waits until two frames are listed.
  await page.waitForFunction(`firstFrames.length > ${number}`, undefined, { timeout: 30_000 })
  return page.evaluate<number>(`firstFrames[${number}] - performance
    .getEntriesByType('resource').findLast(({ name }) => name.includes('playUrls')).responseEnd`)
}

async function inApp(phone: SlowPhone) {
  // The script has to be there before the app opens, to replace the setter of `src` before a video
  // uses it.
  await phone.page.addInitScript(noteFirstFrames)
  await phone.signedIn()
  await phone.open('/packages/course/views/coursePlay/coursePlay?id=11177')
  // Wait for this frame before the tap: the next chapter's request would otherwise become the
  // latest, and the time would be counted from there.
  const first = await firstFrame(phone, 0)
  await phone.tap('基本概念与常用术语')
  return [first, await firstFrame(phone, 1)]
}

const barePage = `<video autoplay playsinline width="390"></video><script>
  async function playChapter(videoId) {
    const asked = new URLSearchParams({ videoId, serviceProvider: 1, orgDeptId: 697 })
    const { data } = await (await fetch('/api-pro/school/course/video/playUrls?' + asked)).json()
    document.querySelector('video').src = data.find(({ definition }) => definition === 'SD').playURL
  }</script>`

async function bare(phone: SlowPhone) {
  await phone.page.addInitScript(noteFirstFrames)
  await phone.page.goto('/video.html')
  const durations = []
  for (const number of [0, 1]) {
    // This returns only after the addresses have arrived and `src` is set, so the latest request
    // belongs to this chapter.
    await phone.page.evaluate(`playChapter('v${number}')`)
    durations.push(await firstFrame(phone, number))
  }
  return durations
}

export default async function video({ onNewPhone, serve, show }: Bench) {
  serve('/video.html', 'text/html; charset=utf-8', barePage)
  const [ours, plain]: [number[][], number[][]] = [[], []]
  for (let round = 0; round < 5; round++) {
    ours.push(await onNewPhone(inApp))
    plain.push(await onNewPhone(bare))
  }
  // The entry's number, 0 or 1, is also the place of the chapter in each round's pair. For 1,
  // `middle` takes the median of the five second values.
  for (const [number, chapter] of ['first chapter', 'next chapter'].entries()) {
    const middle = (rounds: number[][]) => median(rounds.map((durations) => durations[number]!))
    const figure = `first frame of the ${chapter}, against a bare video`
    show(figure, times(middle(ours), middle(plain)), 'at most 1.2 times')
  }
}
