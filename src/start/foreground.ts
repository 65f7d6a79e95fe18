import { config } from '@/config'
import { networkType } from '@/platform/device'
import type { Launch } from '@/platform/pages/launchAddress'
import { isReload } from '@/platform/runtime'
import { getStorage } from '@/platform/storage'
import { useRootStore, type RootStore } from '@/store'
import { endInvitation, openInvitation } from '@/store/actions/invitation'
import { followOtherWindows } from '@/store/actions/otherWindows'
import { logger } from '@/util/logger'
import { resumeFromArguments } from './resume'
import { settleOrganisation } from './settleOrganisation'

const log = logger('start/foreground')

/** A school that came with a link or a sign-in stays until the app is closed. */
const lockWhileOpen = () => (getStorage('orgDeptId') ? null : config.lockOrgId)

function check(store: RootStore) {
  log.info(store.orgDeptId, '---', getStorage('orgDeptId'))
  void store.checkToken()
}

/** Runs once, with the parameters of the link that opened the app. */
export async function onStart({ query, token }: Launch) {
  const store = useRootStore()
  resumeFromArguments()
  if (!isReload() || query.orgDeptId) endInvitation()
  await settleOrganisation(store, {
    named: query.orgDeptId,
    locked: isReload() ? lockWhileOpen() : config.lockOrgId,
    keepsMember: Boolean(token),
  })
  if (query.examPreview !== '1') check(store)
  else {
    store.setExamPreview(1)
    if (openInvitation()) void store.getOrgInfo()
  }
  store.setIsNetWork(networkType() !== 'none')
}

/** Runs at every return to the app. */
export async function onReturn() {
  const store = useRootStore()
  resumeFromArguments()
  await followOtherWindows(store)
  await settleOrganisation(store, { locked: lockWhileOpen() })
  check(store)
  store.setIsNetWork(networkType() !== 'none')
}
