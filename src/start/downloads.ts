import { onAppEvent } from '@/platform/events'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { pause } from '@/util/pause'

const headStart = 3000

/** The code of the downloads is fetched only on a phone that has, or is asked for, some. */
export async function lookAfterDownloads() {
  onAppEvent('startDownload', async (item) =>
    (await import('@/domain/download/queue')).downloadVideo(item),
  )
  if (getStorage('downloadingArr') === '' && getStorage('downloadArr') === '') return
  // With nothing saved there is only tidying up to do, and the first page comes before that.
  if (useRootStore().downloadArr.length === 0) await pause(headStart)
  const downloads = await import('@/domain/download/afterLaunch').catch(() => undefined)
  await downloads?.afterLaunch()
}
