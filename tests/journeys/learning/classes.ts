import { setAhead } from '../../browser/devices'
import { expect, journey, type Help } from '../../browser/journey'
import { coursePage } from '../../browser/steps/coursePage'
import { playPage } from '../../browser/steps/lesson'
import { roomPage } from '../../browser/steps/liveClass'
import { signIn } from '../../browser/steps/signIn'
import { videoState } from '../../browser/steps/video'

const halfHour = 1800

/**
 * Sets the school's clock so many minutes after a half hour, from which its weekly classes count, and
 * the phone's so many seconds ahead of it.
 */
async function startAt({ page, school }: Help, minutes: number, phoneAhead: number) {
  const now = Date.now() / 1000
  const before = Math.ceil(now / halfHour) * halfHour + minutes * 60 - now
  await school.setAhead(before)
  await setAhead(page, before + phoneAhead)
  let ahead = before
  return async (later: number) => {
    ahead += later * 60
    await school.setAhead(ahead)
    await page.clock.fastForward(later * 60_000)
  }
}

journey('Who waits for a late class gets its door, and then the next one’s', async (help) => {
  const { page, signedIn, open, see, gone, tap, at } = help
  const pass = await startAt(help, 4.5, 40)
  await signedIn()
  await open(`${playPage}?id=11202`)
  await see('直播即将开始，请稍候')
  await see(/每周答疑（第二周）/)
  await pass(2)
  await see('直播即将开始，请稍候')
  await gone('进入直播间')
  await pass(1)
  await see(/直播结束还有/)
  await tap('进入直播间')
  await at(roomPage)
  await page.goBack()
  await at(playPage)
  await see('进入直播间')
  await pass(6)
  await gone('进入直播间')
  await see(/直播开始还有/)
  await pass(2)
  await see('进入直播间')
  await tap(page.getByRole('button', { name: /每周直播（第二周）.*直播中/ }))
  await at(roomPage)
})

journey('Nothing plays behind the door, and a lesson leaves it open', async (help) => {
  const { page, signedIn, open, see, gone, tap, at, school } = help
  const pass = await startAt(help, 16, -40)
  await signedIn()
  const records = page.waitForResponse(/getLogByCourseId/)
  await open(`${coursePage}?id=11202&tabIndex=1`)
  await see('进入直播间')
  await records
  await tap('试听：每周直播怎么上')
  await expect.poll(async () => (await videoState(page)).isPlaying).toBe(true)
  const played = await school.requests('/api-pro/school/course/video/playUrls')
  expect(played.map(({ query }) => query.videoId)).toEqual(['v1120204'])
  await tap(page.getByRole('button', { name: /每周直播（第二周）.*直播中/ }))
  await at(roomPage)
  await page.goBack()
  await see('进入直播间')
  await pass(8)
  await gone('进入直播间')
})

journey('Who signs in during a class gets its door', async (help) => {
  const { open, see, gone, tap } = help
  await startAt(help, 16, 0)
  await open(`${coursePage}?id=11202&tabIndex=1`)
  await see('试听：每周直播怎么上')
  await gone('进入直播间')
  await tap('立即报名')
  await signIn(help)
  await see('进入直播间')
})
