import { loadPage } from '@/components/frame/loadPage'
import { pages } from '@/pages'
import { useRootStore } from '@/store'

export const offlineCachePage = '/packages/course/views/downloadPage/downloadPage'
export const queuePage = '/packages/course/views/downloadPage/downloading/downloading'
export const offlinePlayerPage = '/packages/course/views/downloadPage/courseInfo/courseInfo'

/** Once something is saved, the code that plays it has to be loaded before the network goes. */
export function fetchOfflinePages() {
  const paths: string[] = [offlineCachePage, queuePage, offlinePlayerPage]
  const hasList = useRootStore().downloadArr.some(({ videoPath }) => videoPath?.endsWith('.m3u8'))
  void Promise.allSettled([
    ...pages.filter(({ path }) => paths.includes(path)).map(loadPage),
    hasList && import('hls.js/light'),
  ])
}
