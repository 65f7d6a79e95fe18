import type { Page } from 'playwright-core'
import { expect } from 'vitest'
import type { SentVideoLog } from '../../../src/domain/learning/records/videoLog'
import type { School } from '../school'
import { videoState } from './video'

export const playPage = '/packages/course/views/coursePlay/coursePlay'
export const recordsPath = '/api-pro/school/member/videoLog/addVideoLog'

/** Waits until a chapter of the demo school plays shortly after this second. */
export async function playsAt(page: Page, chapterId: number, second: number) {
  await expect
    .poll(async () => {
      const video = await videoState(page)
      const isThere = video.second > second && video.second < second + 15
      return (video.address.includes(`${chapterId}/`) && video.isPlaying && isThere) || video
    })
    .toBe(true)
}

/** Jumps to shortly before the end, as if the learner had watched until then. */
export const windToEnd = (page: Page) =>
  page
    .locator('video')
    .evaluate((video: HTMLVideoElement) => (video.currentTime = video.duration - 1.5))

/** The learning records that the school has received. Waits until there are `count` of them. */
export async function recordsSent(school: School, count: number) {
  await expect.poll(() => school.requests(recordsPath)).toHaveLength(count)
  return (await school.requests(recordsPath)).map(({ body }) => JSON.parse(body) as SentVideoLog)
}
