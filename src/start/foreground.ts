import { config } from '@/config'
import { networkType } from '@/platform/device'
import type { Launch } from '@/platform/pages/launchAddress'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { resumeFromArguments } from './resume'
import { settleOrganisation } from './settleOrganisation'

/** What happens at the start, with what opened the app, and at every return to the foreground. */
export async function onShow(launch?: Launch) {
  const store = useRootStore()
  resumeFromArguments()
  await settleOrganisation(store, {
    named: launch?.query.orgDeptId,
    // A school that a link or a sign-in has entered since the start stands until the app ends.
    locked: launch ? config.lockOrgId : null,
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
