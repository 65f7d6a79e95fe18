import type { Page } from 'playwright-core'
import { expect } from 'vitest'
import { playPage } from './lesson'
import type { Phone } from '../phone'

export const cachePage = '/packages/course/views/downloadPage/downloadPage'
export const queuePage = '/packages/course/views/downloadPage/downloading/downloading'

/**
 * The file that the app downloads for a chapter of the demo school. Players use another definition.
 */
export const fileOf = (chapterId: number) => `/demo/videos/v${chapterId}/HD.mp4`

export async function openChooser({ open, tap, see }: Phone, courseId = 11101) {
  await open(`${playPage}?id=${courseId}`)
  await tap('下载视频')
  await see('全部下载')
}

/** Starts in the chooser and returns to it. */
export async function download({ page, tap, at, see }: Phone, chapterName: string) {
  await tap(chapterName)
  await at(queuePage)
  await see('下载完成')
  await page.goBack()
  await see('全部下载')
}

export const progressOf = async (page: Page, chapterName: string) =>
  Number(
    await page.getByRole('progressbar', { name: chapterName }).last().getAttribute('aria-valuenow'),
  )

/** The size of each video file on the phone, by its folder. */
export const savedFiles = (page: Page) =>
  page.evaluate(async () => {
    const root = await navigator.storage.getDirectory()
    const videos = await root.getDirectoryHandle('videos', { create: true })
    const sizes: Record<string, number> = {}
    for await (const [name, folder] of videos as never as AsyncIterable<[string, typeof root]>)
      sizes[name] = await folder
        .getFileHandle('video')
        .then(async (handle) => (await handle.getFile()).size)
        .catch(() => 0)
    return sizes
  })

/** Waits until a saved video plays a little past a second. */
export async function playsSavedAt(page: Page, second: number) {
  const state = () =>
    page
      .locator('video')
      .last()
      .evaluate(({ currentSrc, currentTime, paused, videoWidth }: HTMLVideoElement) =>
        currentSrc.startsWith('blob:') && !paused && videoWidth > 0 ? currentTime : -1,
      )
  await expect.poll(state).toSatisfy((time: number) => time > second && time < second + 15)
}
