import { removeVideo, removeVideosBut } from '@/platform/files/removeSaved'
import { getFreshStorage, wasStorageRead } from '@/platform/storage'
import { useRootStore } from '@/store'
import type { DownloadItem } from '@/store/types'
import { logger } from '@/util/logger'
import { changeLists, forgetVideo, refreshLists, withTurn, withVideo } from './lists'
import { isSaved, videoKey } from './savedVideos'

const log = logger('domain/download/removal')

/**
 * Removes a saved video, then its record. Resolves with false if the file could not be removed, and
 * both stay.
 */
export function deleteFile(item: DownloadItem) {
  const key = videoKey(item)
  return withVideo(key, async () => {
    await removeVideo(key)
    await changeLists((store) => forgetVideo(store, key))
    return true
  }).catch((error) => {
    log.warn('Could not remove', key, error)
    return false
  })
}

/** Deletes the bytes of a record that has left the queue, after its download has stopped. */
export const discardUnfinished = (item: DownloadItem) =>
  withVideo(videoKey(item), async () => {
    await refreshLists()
    if (!isSaved(item)) await removeVideo(videoKey(item))
  }).catch((error) => log.warn('Left for the next start', videoKey(item), error))

/**
 * Deletes files that are on no list. Does nothing if the lists could not be read, since they may
 * name any file.
 */
export async function removeUnlisted() {
  if (!wasStorageRead('downloadArr', 'downloadingArr')) return
  await withTurn(async () => {
    await refreshLists()
    const { downloadArr, downloadingArr } = useRootStore()
    const queuedElsewhere = (await getFreshStorage<DownloadItem[]>('downloadingArr')) || []
    await removeVideosBut([...downloadArr, ...downloadingArr, ...queuedElsewhere].map(videoKey))
  }).catch((error) => log.warn('Could not tidy the saved videos', error))
}
