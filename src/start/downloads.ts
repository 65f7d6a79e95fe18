import { onAppEvent } from '@/platform/events'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { pause } from '@/util/pause'

const headStart = 3000

/**
 * Most phones have no downloads and do not need the code for them. Others load it at the start, and
 * so does every phone on which somebody has signed out: it has an empty list in its storage.
 */
export async function lookAfterDownloads() {
  onAppEvent('startDownload', async (item) =>
    (await import('@/domain/download/queue')).downloadVideo(item),
  )
  if (getStorage('downloadingArr') === '' && getStorage('downloadArr') === '') return
  // Without saved lessons, this only cleans up, so the first page comes before it.
  if (useRootStore().downloadArr.length === 0) await pause(headStart)
  const downloads = await import('@/domain/download/afterLaunch').catch(() => undefined)
  await downloads?.afterLaunch()
}
