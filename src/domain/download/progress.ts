import type { Progress } from '@/platform/files/types'
import type { DownloadItem } from '@/store/types'
import { megabytesText, sizeText, speedText } from './sizes'

export function showProgress(
  item: DownloadItem,
  { percent, written, expected }: Omit<Progress, 'received'>,
) {
  item.progress = percent
  item.curMBytes = sizeText(written)
  item.totalMBytes = megabytesText(expected)
  item.videoSizeBytes = expected
}

/**
 * Writes the progress of one download into its record. Updates the speed and calls `onSecond` once
 * a second.
 */
export function followProgress(item: DownloadItem, onSecond: () => void) {
  let last = { second: 0, received: 0 }
  return (progress: Progress) => {
    showProgress(item, progress)
    const second = Math.floor(Date.now() / 1000)
    if (second <= last.second) return
    item.downloadSpeed = speedText(progress.received - last.received)
    last = { second, received: progress.received }
    onSecond()
  }
}
