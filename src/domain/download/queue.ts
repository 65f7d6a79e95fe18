import { toRaw } from 'vue'
import { emitAppEvent } from '@/platform/events'
import { lastingModal, toast } from '@/platform/feedback'
import { canKeepFiles } from '@/platform/files/folders'
import { useRootStore } from '@/store'
import type { DownloadItem } from '@/store/types'
import { downloadFile, type Outcome } from './downloadFile'
import { stopWaiting, waitForNetwork, waitsForNetwork } from './network'
import { fetchOfflinePages } from './offlinePages'
import { discardUnfinished } from './removal'
import { isSameVideo, isSaved, videoKey } from './savedVideos'
import { states } from './states'
import { tellDiskFull } from './tellDiskFull'

/* The download queue: one video at a time, whichever page is open. */

/** The record that is being downloaded, and what stops it, until its files are closed. */
let downloadTask: { item: DownloadItem; stopper: AbortController } | undefined
let isAsking = false

const queue = () => useRootStore().downloadingArr
const storeQueue = (items = queue()) => useRootStore().setDownloadingArr(items.map(toRaw))
const itemsAt = (status: DownloadItem['downloadStatus']) =>
  queue().filter(({ downloadStatus }) => downloadStatus === status)

export const downloadVideo = (item: DownloadItem) => enqueue([item], 0) && downloadResume()

export function downloadVideoArr(items: DownloadItem[]) {
  if (items.length === 0) return
  enqueue(
    items.filter((item) => !isSaved(item)),
    '',
  )
  downloadResume()
}

/**
 * Adds what is not queued yet, and returns whether there was any. A course can have hundreds of
 * lessons, so they are compared without Vue's proxies and stored together.
 */
function enqueue(items: DownloadItem[], noSize: 0 | '') {
  const memberId = useRootStore().uid
  const former = queue().map(toRaw)
  const unfinished = former.filter(({ downloadStatus }) => downloadStatus !== states.saved)
  const isAmong = (others: DownloadItem[], item: DownloadItem) =>
    others.some((other) => isSameVideo(other, item))
  const added: DownloadItem[] = []
  for (const item of items)
    if (!isAmong(unfinished, item) && !isAmong(added, item))
      added.push({ ...item, memberId, ...atBeginning(noSize) })
  if (added.length === 0) return false
  storeQueue([...former.filter((item) => !isAmong(added, item)), ...added])
  return true
}

const atBeginning = (noSize: 0 | '') =>
  ({
    downloadStatus: states.waiting,
    progress: 0,
    curMBytes: noSize,
    totalMBytes: noSize,
    downloadSpeed: '0K/S',
  }) as const

/** Starts the queue. */
export function downloadResume() {
  if (!canKeepFiles()) return toast('当前浏览器不支持离线下载')
  // Without this, a browser that runs out of space deletes the lessons without asking.
  void navigator.storage.persist?.()
  useRootStore().setIsDownloading(true)
  downloadStart()
}

/**
 * Starts the next record of a running queue. At the end, it offers to retry the failed ones, or
 * stops.
 */
function downloadStart() {
  if (!useRootStore().isDownloading || downloadTask) return
  const [next] = itemsAt(states.waiting)
  if (next) return void run(next)
  stopWaiting()
  if (itemsAt(states.failed).length > 0) void offerRetry()
  else useRootStore().setIsDownloading(false)
}

/** Pauses the queue. The present record keeps its place and the bytes that it has. */
export function downloadStop() {
  useRootStore().setIsDownloading(false)
  stopWaiting()
  if (!downloadTask) return
  downloadTask.stopper.abort()
  downloadTask.item.downloadStatus = states.waiting
  storeQueue()
}

/** Removes records from the queue. A finished one keeps its file. */
export function removeDownloads(items: DownloadItem[]) {
  const keys = new Set(items.map(videoKey))
  if (downloadTask && keys.has(videoKey(downloadTask.item))) downloadTask.stopper.abort()
  storeQueue(queue().filter((queued) => !keys.has(videoKey(queued))))
  for (const item of items) void discardUnfinished(item)
  if (waitsForNetwork.value) downloadStart()
}

export const dropFinished = () =>
  storeQueue(queue().filter(({ downloadStatus }) => downloadStatus !== states.saved))

const statusAfter = {
  done: states.saved,
  failed: states.failed,
  stopped: states.waiting,
  offline: states.waiting,
  diskFull: states.waiting,
}

async function run(item: DownloadItem) {
  const stopper = new AbortController()
  downloadTask = { item, stopper }
  item.downloadStatus = states.loading
  storeQueue()
  const onSecond = () => {
    stopWaiting()
    storeQueue()
  }
  const ended = await downloadFile(item, stopper.signal, onSecond)
  const outcome = stopper.signal.aborted && ended !== 'done' ? 'stopped' : ended
  downloadTask = undefined
  item.downloadStatus = statusAfter[outcome]
  goOnAfter(outcome, item)
  storeQueue()
}

function goOnAfter(outcome: Outcome, item: DownloadItem) {
  stopWaiting()
  if (outcome === 'offline') return waitForNetwork(downloadStart)
  if (outcome === 'diskFull') {
    downloadStop()
    void tellDiskFull(item)
    return void Object.assign(item, atBeginning(''))
  }
  downloadStart()
  if (outcome !== 'done') return
  emitAppEvent('update', { msg: '下载成功' })
  fetchOfflinePages()
}

async function offerRetry() {
  if (isAsking) return
  isAsking = true
  const isWanted = await lastingModal({
    title: '下载提示',
    content: '存在下载失败的视频，是否重新下载',
  })
  isAsking = false
  if (!isWanted) removeDownloads(itemsAt(states.failed))
  for (const item of itemsAt(states.failed)) item.downloadStatus = states.waiting
  storeQueue()
  downloadStart()
}
