/*
 * Collects the place reached in each saved video in memory, and writes the places into the
 * download list in batches. A report to reached starts store once ten seconds have passed since
 * the last write, while of lays the newest place over a record even before it is stored.
 */
import { changeLists } from '@/domain/download/lists'
import { videoKey } from '@/domain/download/savedVideos'
import type { VideoTime } from '@/domain/video/types'
import type { DownloadItem } from '@/store/types'

type Position = Pick<DownloadItem, 'playProgress' | 'initialTime'>

/** An app that is killed says nothing beforehand. */
const storeEvery = 10_000

/** Follows the player, and writes what it has reached into the saved records. */
export function positionKeeper() {
  const reachedIn = new Map<string, Position>()
  let storedAt = Date.now()

  const of = (record: DownloadItem) => ({ ...record, ...reachedIn.get(videoKey(record)) })

  async function store() {
    // Set before the write is awaited, so that reports arriving meanwhile do not start another
    // one.
    storedAt = Date.now()
    if (reachedIn.size > 0)
      await changeLists((root) => root.setDownloadArr(root.downloadArr.map(of)))
  }

  function reached(record: DownloadItem, { currentTime, duration }: VideoTime) {
    const initialTime = Math.floor(currentTime)
    // Second 45.7 of 90.2 counts as 45 of 90 and gives 50. The 1 prevents a division by zero.
    const playProgress = Math.floor((initialTime * 100) / (Math.floor(duration) || 1))
    reachedIn.set(videoKey(record), { initialTime, playProgress })
    if (Date.now() - storedAt >= storeEvery) void store()
  }

  return { of, reached, store }
}
