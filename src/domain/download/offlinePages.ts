import { loadPage } from '@/components/frame/loadPage'
import { pages } from '@/pages'

export const offlineCachePage = '/packages/course/views/downloadPage/downloadPage'
export const queuePage = '/packages/course/views/downloadPage/downloading/downloading'
export const offlinePlayerPage = '/packages/course/views/downloadPage/courseInfo/courseInfo'

/** Once something is saved, what plays it must be at hand before the network goes. */
export function fetchOfflinePages() {
  const paths: string[] = [offlineCachePage, queuePage, offlinePlayerPage]
  void Promise.allSettled(pages.filter(({ path }) => paths.includes(path)).map(loadPage))
}
