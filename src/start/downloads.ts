import { onAppEvent } from '@/platform/events'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { pause } from '@/util/pause'

const headStart = 3000

/** Loads the code for downloads only on a phone that has some, or when the learner starts one. */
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
