/*
 * Opens an article's page, with its short fields in the address and its HTML in the storage.
 */
import { navigateTo, pagePath } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import type { NewsItem } from './types'

export function openNews({ newsId, title, createTime, readNum, remark }: NewsItem) {
  // Without a `remark`, the empty text overwrites that of the article opened before.
  setStorage('news-detail', remark ?? '')
  return navigateTo(
    pagePath('/packages/home/pages/newsDetail/newsDetail', {
      newsId,
      title,
      time: createTime,
      number: readNum,
    }),
  )
}
