import { config } from '@/config'
import { networkType } from '@/platform/device'
import type { Query } from '@/platform/pages'
import { launch } from '@/platform/pages/launchAddress'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { resumeFromArguments } from './resume'
import { settleOrganisation } from './settleOrganisation'

/** What happens at the start and at every return to the foreground. */
export async function onShow(query: Query = {}, { keepsMember = false } = {}) {
  const store = useRootStore()
  resumeFromArguments()
  // A school that a link has opened stands until the app ends, also against the build's own.
  const locked = launch.query.orgDeptId ? null : config.lockOrgId
  await settleOrganisation(store, { named: query.orgDeptId, locked, keepsMember })
  if (query.examPreview === '1') {
    store.setExamPreview(1)
  } else {
    console.info(store.orgDeptId, '---', getStorage('orgDeptId'))
    void store.checkToken()
  }
  store.setIsNetWork(networkType() !== 'none')
}
