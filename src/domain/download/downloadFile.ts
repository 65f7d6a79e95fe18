import { removeVideo } from '@/platform/files/removeSaved'
import { saveVideo } from '@/platform/files/saveVideo'
import type { Progress } from '@/platform/files/types'
import { plugin } from '@/platform/plugins'
import { silent } from '@/request/school/calls'
import { failureOf, isGood } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { SchoolAnswer } from '@/request/school/types'
import { useRootStore, type RootStore } from '@/store'
import type { DownloadItem } from '@/store/types'
import { logger } from '@/util/logger'
import { getSourseUrl, videoDownloadLog } from './downloadApi'
import { changeLists, forgetVideo, refreshLists, withTurn, withVideo } from './lists'
import { followProgress, showProgress } from './progress'
import { isSaved, videoKey } from './savedVideos'
import { states } from './states'

const log = logger('domain/download/downloadFile')

export type Outcome = 'done' | 'stopped' | 'failed' | 'offline' | 'diskFull'

/** Finds a record's address, downloads its video, and adds it to the finished downloads. */
export const downloadFile = (item: DownloadItem, signal: AbortSignal, storeQueue: () => void) =>
  withTurn(() => withVideo(videoKey(item), () => download(item, signal, storeQueue))).catch(
    (error): Outcome => {
      log.error('A download failed', error)
      return 'failed'
    },
  )

async function download(
  item: DownloadItem,
  signal: AbortSignal,
  storeQueue: () => void,
): Promise<Outcome> {
  const isWanted = () => !signal.aborted && useRootStore().downloadingArr.includes(item)
  await refreshLists()
  if (!isWanted()) return 'stopped'
  if (isSaved(item)) return 'done'

  const source = await getSourseUrl(sourceOf(item), silent)
  if (!isWanted()) return 'stopped'
  // The queue keeps retrying, whichever page is open. Only its own page says that it is waiting.
  if (isOffline(source)) return 'offline'
  if (!isGood(source)) tellFailure(source)
  if (!isGood(source) || !source.data) return 'failed'

  const key = videoKey(item)
  let hasGrown = false
  const follow = followProgress(item, storeQueue)
  function onProgress(progress: Progress) {
    hasGrown ||= progress.received > 0
    follow(progress)
  }
  const ending = await saveVideo({ key, address: source.data, signal, onProgress })
  // The address has expired in the middle of a long lesson. A new one continues from there.
  if (ending.kind === 'refused' && hasGrown) return download(item, signal, storeQueue)
  switch (ending.kind) {
    case 'aborted':
      return 'stopped'
    case 'saved':
      return (await finish(item, ending, signal)) ? 'done' : makeRoom(key)
    case 'diskFull':
      return makeRoom(key)
    default:
      log.warn('A transfer ended early', key, ending.reason)
      return ending.kind === 'broken' && (await hasNoNetwork(item)) ? 'offline' : 'failed'
  }
}

const sourceOf = ({ videoId, ccVideoId }: DownloadItem) =>
  ccVideoId && plugin('HD-CCView-CCDownload')
    ? { videoId: ccVideoId, serviceProvider: '3' }
    : { videoId: videoId ?? '', serviceProvider: '1' }

const isOffline = (answer: SchoolAnswer) => failureOf(answer).kind === 'offline'

/**
 * A browser does not say why a download failed. If the school is silent too, it was the network.
 */
const hasNoNetwork = async (item: DownloadItem) =>
  isOffline(await getSourseUrl(sourceOf(item), { ...silent, once: true, noAuth: true }))

/** A download is finished when the lists that name it are on the disk. */
async function finish(
  item: DownloadItem,
  { path, size }: { path: string; size: number },
  signal: AbortSignal,
) {
  showProgress(item, { percent: 100, written: size, expected: size })
  const finished: DownloadItem = { ...item, videoPath: path, downloadStatus: states.saved }
  const add = (store: RootStore) => {
    // It may have been deleted as its last bytes arrived. A pause leaves it in the queue.
    const isDeleted = signal.aborted && !store.downloadingArr.includes(item)
    if (!isDeleted) store.addDownloadArr(finished)
  }
  if (!(await changeLists(add))) return false
  item.videoPath = path
  const userId = useRootStore().uid
  const { selectCourseId: courseId, chapterId, memberId = userId } = item
  // Another member may have signed in since.
  if (userId && userId == memberId) void videoDownloadLog({ courseId, chapterId, userId }, silent)
  return true
}

/** Deletes the unfinished file, so that there is room for answers and learning records. */
async function makeRoom(key: string): Promise<Outcome> {
  await removeVideo(key)
  await changeLists((store) => forgetVideo(store, key))
  return 'diskFull'
}
