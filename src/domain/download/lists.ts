import { withLock } from '@/platform/storage/locks'
import { getFreshStorage, whenSaved } from '@/platform/storage'
import { useRootStore, type RootStore } from '@/store'
import { restored } from '@/store/kept'

const finishedLists = ['downloadArr', 'downloadIdArr', 'downloadCourseArr'] as const

/**
 * Changes the lists of saved videos as they are on the disk now. Writing this window's copies would
 * lose what another window has saved. Resolves with false if the disk did not take the videos'
 * lists.
 */
export const changeLists = (change?: (store: RootStore) => void) =>
  withLock('download-lists', async () => {
    const store = useRootStore()
    await Promise.all(finishedLists.map(getFreshStorage))
    for (const list of finishedLists) store[list] = restored(list, [])
    change?.(store)
    return whenSaved('downloadArr', 'downloadIdArr')
  })

export const refreshLists = () => changeLists()

/** The two lists are parallel: a key belongs to the record at the same index. */
export function forgetVideo(store: RootStore, key: string) {
  const stays = (_entry: unknown, index: number) => store.downloadIdArr[index] !== key
  store.setDownloadArr(store.downloadArr.filter(stays))
  store.setDownloadIdArr(store.downloadIdArr.filter(stays))
}

/** Only one window at a time writes or removes the files of a video. */
export const withVideo = <Result>(key: string, step: () => Promise<Result>) =>
  withLock(`download/${key}`, step)

/** Only one window at a time downloads. */
export const withTurn = <Result>(step: () => Promise<Result>) => withLock('downloading', step)
