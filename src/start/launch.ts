/*
 * Prepares the app before its first page: it links the request layers to the store, clears a
 * leftover sign-in guard and registers what has to listen from then on. The link is applied only
 * after the watchers are in place, so they see the change of member or school that it brings. Then
 * interrupted downloads are queued again, and the listeners for network speed and push messages
 * start.
 */
import { watch } from 'vue'
import { states } from '@/domain/download/states'
import { onAppEvent, emitAppEvent } from '@/platform/events'
import { isIos } from '@/platform/system'
import { getNetSpeed, initInternetSpeed, speedStart } from '@/platform/vendors/netSpeed'
import type { Launch } from '@/platform/pages/launchAddress'
import { setAddressOwner } from '@/platform/pages/addressOwner'
import { router } from '@/platform/pages/router'
import { plugin } from '@/platform/plugins'
import { msgPush } from '@/platform/vendors/push'
import { answerShareMenu } from '@/platform/vendors/share'
import { setStillOwner } from '@/platform/storage/stillPicture'
import { setStorage } from '@/platform/storage'
import { noteHold } from '@/request/road/hold'
import { resetSignInGuard } from '@/request/signIn/signInGuard'
import { withoutSecrets } from '@/request/road/withoutSecrets'
import { useRootStore, type RootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { logger } from '@/util/logger'
import { applyLaunch } from './applyLaunch'
import { connectRequests } from './connectRequests'
import { resume } from './resume'

const log = logger('start/launch')

/** Runs once, before the first page opens. */
export function onLaunch(launch: Launch) {
  const store = useRootStore()
  connectRequests(store)
  noteHold()
  // The flag is kept in storage. Left at 1 by a killed run, it would make mayAskForSignIn refuse
  // and keep the login page closed.
  resetSignInGuard()
  log.info('启动参数', JSON.stringify(launch.query, withoutSecrets))
  plugin('screen')?.lockOrientation('portrait-primary')
  plugin('HD-CCView-EventCallBackModule')?.registerBroadcast(resume)
  // Agreed for this client. Nothing here reads it.
  setStorage('appQuery', launch.query)
  router.afterEach((to, _from, failure) => {
    if (failure) return
    log.log('路由变化', to.path)
    // The person who shared this link gets the credit for anyone who signs up from now on. Links
    // from the phone's own share menu call them the inviter.
    const sharer = [to.query.spread, to.query.inviteeId].find(Number)
    // Number turns missing or non-numeric text into NaN, and find skips that as it skips 0. With
    // spread=abc and inviteeId=7 the credit goes to "7". If neither counts, the earlier sharer
    // stays.
    if (sharer) useShopStore().spread = String(sharer)
  })
  store.getSystemInfo()
  // Joining the ids gives one string that is compared by value, whereas a new array would count as
  // changed each time. The sync flush runs the callback within the assignment itself, before the
  // next statement can work with the old owner.
  watch(
    () => [store.orgDeptId, store.uid, store.curMajorId, store.zkMajorData.majorId].join(),
    setStillOwner,
    { immediate: true, flush: 'sync' },
  )
  watch(() => store.uid, setAddressOwner, { immediate: true, flush: 'sync' })
  applyLaunch(launch, store)
  // Agreed for this client. Nothing here reads it.
  setStorage('updateClose', 1)
  repairDownloads(store)
  measureNetSpeed()
  void listenToPush()
  answerShareMenu()
}

/** If the app closed during a download, that goes back into the queue. */
function repairDownloads(store: RootStore) {
  // Each interrupted item is copied with only its status changed, so its other fields survive.
  const unfinished = store.downloadingArr
    .filter((item) => item.downloadStatus !== states.saved)
    .map((item) =>
      item.downloadStatus === states.loading ? { ...item, downloadStatus: states.waiting } : item,
    )
  if (unfinished.length > 0) store.setDownloadingArr(unfinished)
}

function measureNetSpeed() {
  if (isIos()) {
    initInternetSpeed()
    speedStart()
  }
  onAppEvent('androidGetNetSpeed', getNetSpeed)
  // The plugin reports a bare number, which is passed on to the app as finished text under the
  // same event name.
  plugin('globalEvent')?.addEventListener('onNetSpeed', ({ bytes }: { bytes: number }) =>
    emitAppEvent('onNetSpeed', netSpeedText(bytes)),
  )
}

/**
 * The limit itself still counts as small: 1024 gives 1024KB/s, while 1536 gives 1.50MB/s.
 */
export const netSpeedText = (bytes: number) =>
  bytes > 1024 ? `${(bytes / 1024).toFixed(2)}MB/s` : `${bytes}KB/s`

/**
 * The launch does not wait for this, so a failing clientId is caught here. Both handlers are
 * registered before the wait, and messages are logged even if no id arrives.
 */
async function listenToPush() {
  const push = msgPush()
  if (!push) return
  push.onMessage('click', (message) => log.log('Push message tapped', message))
  push.onMessage('receive', (message) => log.log('Push message', message))
  try {
    const cid = await push.clientId()
    setStorage('cid', cid)
    log.log('客户端推送标识:', cid)
  } catch (error) {
    log.log('No push id', error)
  }
}
