import { config } from '@/config'
import { networkType } from '@/platform/device'
import type { Launch } from '@/platform/pages/launchAddress'
import { isReload } from '@/platform/runtime'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { endInvitation, openInvitation } from '@/store/actions/invitation'
import { followOtherWindows } from '@/store/actions/otherWindows'
import { logger } from '@/util/logger'
import { resumeFromArguments } from './resume'
import { settleOrganisation } from './settleOrganisation'

const log = logger('start/foreground')

/** Runs at the start with the launch parameters, and without them at every return to the app. */
export async function onShow(launch?: Launch) {
  const store = useRootStore()
  resumeFromArguments()
  if (!launch) await followOtherWindows(store)
  // A school that came with a link or a sign-in stays until the app is closed.
  const goesOn = !launch || isReload()
  if (!goesOn || launch?.query.orgDeptId) endInvitation()
  await settleOrganisation(store, {
    named: launch?.query.orgDeptId,
    locked: goesOn && getStorage('orgDeptId') ? null : config.lockOrgId,
    keepsMember: Boolean(launch?.token),
  })
  if (launch?.query.examPreview === '1') {
    store.setExamPreview(1)
    if (openInvitation()) void store.getOrgInfo()
  } else {
    log.info(store.orgDeptId, '---', getStorage('orgDeptId'))
    void store.checkToken()
  }
  store.setIsNetWork(networkType() !== 'none')
}
