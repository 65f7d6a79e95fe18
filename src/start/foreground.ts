import { config } from '@/config'
import { networkType } from '@/platform/device'
import type { Launch } from '@/platform/pages/launchAddress'
import { isReload } from '@/platform/runtime'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { resumeFromArguments } from './resume'
import { settleOrganisation } from './settleOrganisation'

/** What happens at the start, with what opened the app, and at every return to the foreground. */
export async function onShow(launch?: Launch) {
  const store = useRootStore()
  resumeFromArguments()
  // A school that a link or a sign-in has entered stands until the app ends.
  const goesOn = (!launch || isReload()) && Boolean(getStorage('orgDeptId'))
  await settleOrganisation(store, {
    named: launch?.query.orgDeptId,
    locked: goesOn ? null : config.lockOrgId,
    keepsMember: Boolean(launch?.token),
  })
  if (launch?.query.examPreview === '1') {
    store.setExamPreview(1)
  } else {
    console.info(store.orgDeptId, '---', getStorage('orgDeptId'))
    void store.checkToken()
  }
  store.setIsNetWork(networkType() !== 'none')
}
