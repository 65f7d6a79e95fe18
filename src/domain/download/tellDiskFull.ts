import { lastingModal } from '@/platform/feedback'
import { navigateTo } from '@/platform/pages'
import type { DownloadItem } from '@/store/types'
import { offlineCachePage } from './offlinePages'
import { roomText } from './sizes'

/**
 * Tells the learner how much room the record needs, and opens the page where they can make some.
 */
export async function tellDiskFull({ chapterName, videoSizeBytes }: DownloadItem) {
  const room = videoSizeBytes ? ` ${roomText(videoSizeBytes)} ` : '更多'
  const wantsToClear = await lastingModal({
    title: '存储空间不足',
    content: `下载已暂停，“${chapterName ?? '该视频'}”需要${room}空间。请清理离线缓存后继续。`,
    confirmText: '去清理',
  })
  if (wantsToClear) await navigateTo(offlineCachePage)
}
