/*
 * Follows the door to a live class as it appears and goes while time passes. Class times hang on
 * half hours, so journeys start with `startAt`, which sets the school and the phone to a chosen
 * minute after one. The step it returns moves both clocks on, so that minutes pass without being
 * waited for.
 */
import { setAhead } from '../../browser/devices'
import { expect, journey, type Help } from '../../browser/journey'
import { coursePage } from '../../browser/steps/coursePage'
import { playPage } from '../../browser/steps/lesson'
import { roomPage } from '../../browser/steps/liveClass'
import { signIn } from '../../browser/steps/signIn'
import { videoState } from '../../browser/steps/video'

const halfHour = 30 * 60_000

/**
 * Starts this many minutes after a half hour, from which the school's weekly classes count, on a
 * phone that is `phoneAhead` seconds ahead. The returned step moves both clocks to a later minute,
 * however long the steps in between have taken.
 */
async function startAt({ page, school }: Help, minutes: number, phoneAhead: number) {
  // Fixed once, so that later minutes count from the same half hour. At 10:10 this is 10:30, and
  // minute 4.5 puts the school 1200 + 270 = 1470 seconds ahead.
  const halfPast = Math.ceil(Date.now() / halfHour) * halfHour
  async function turnSchoolTo(minute: number) {
    const ahead = (halfPast - Date.now()) / 1000 + minute * 60
    await school.setAhead(ahead)
    return ahead + phoneAhead
  }
  await setAhead(page, await turnSchoolTo(minutes))
  return async (minute: number) => {
    const time = Date.now() + (await turnSchoolTo(minute)) * 1000
    // The page's clock has been running too, so it moves by what is left to the target. It is not
    // turned back if it is already past that.
    await page.clock.fastForward(Math.max(0, time - (await page.evaluate(() => Date.now()))))
  }
}

journey('Waiting for a late class brings up its door, and then the next one’s', async (help) => {
  const { page, signedIn, open, see, gone, tap, at } = help
  // The phone is 40 seconds ahead here and 40 behind in the next journey, so the door has to keep
  // to the school's time in both cases.
  const passTo = await startAt(help, 4.5, 40)
  await signedIn()
  await open(`${playPage}?id=11205`)
  await see('直播即将开始，请稍候')
  await see(/每周答疑（第二周）/)
  await passTo(6)
  await see('直播即将开始，请稍候')
  await gone('进入直播间')
  await passTo(7.5)
  await see(/直播结束还有/)
  await tap('进入直播间')
  await at(roomPage)
  await page.goBack()
  await at(playPage)
  await see('进入直播间')
  await passTo(13.5)
  await gone('进入直播间')
  await see(/直播开始还有/)
  await passTo(15.5)
  await see('进入直播间')
  await tap(page.getByRole('button', { name: /每周直播（第二周）.*直播中/ }))
  await at(roomPage)
})

journey('Nothing plays behind the door, and a lesson leaves it open', async (help) => {
  const { page, signedIn, open, see, gone, tap, at, school } = help
  const passTo = await startAt(help, 16, -40)
  await signedIn()
  const records = page.waitForResponse(/getLogByCourseId/)
  await open(`${coursePage}?id=11205&tabIndex=1`)
  await see('进入直播间')
  await records
  await tap('试听：每周直播怎么上')
  await expect.poll(async () => (await videoState(page)).isPlaying).toBe(true)
  const played = await school.requests('/api-pro/school/course/video/playUrls')
  // The trial lesson is the one video whose address was requested, so nothing was loaded behind
  // the door.
  expect(played.map(({ query }) => query.videoId)).toEqual(['v1120504'])
  await tap(page.getByRole('button', { name: /每周直播（第二周）.*直播中/ }))
  await at(roomPage)
  await page.goBack()
  await see('进入直播间')
  await passTo(24)
  await gone('进入直播间')
})

journey('A member who signs in during a class gets its door', async (help) => {
  const { open, see, gone, tap } = help
  await startAt(help, 16, 0)
  await open(`${coursePage}?id=11205&tabIndex=1`)
  await see('试听：每周直播怎么上')
  // The class is on at minute 16, but a guest is not offered the door.
  await gone('进入直播间')
  await tap('立即报名')
  await signIn(help)
  await see('进入直播间')
})
