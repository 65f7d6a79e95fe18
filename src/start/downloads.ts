import { onAppEvent } from '@/platform/events'
import { getStorage } from '@/platform/storage'

/** The code of the downloads is fetched only on a phone that has, or is asked for, some. */
export async function lookAfterDownloads() {
  onAppEvent('startDownload', async (item) =>
    (await import('@/domain/download/queue')).downloadVideo(item),
  )
  if (getStorage('downloadingArr') === '' && getStorage('downloadArr') === '') return
  const downloads = await import('@/domain/download/afterLaunch').catch(() => undefined)
  await downloads?.afterLaunch()
}
