import { networkType } from '@/platform/device'
import type { Query } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import { resumeFromArguments } from './resume'
import { settleOrganisation } from './settleOrganisation'

/** What happens at the start and at every return to the foreground. */
export async function onShow(query: Query = {}, { keepsMember = false } = {}) {
  const store = useRootStore()
  resumeFromArguments()
  await settleOrganisation(store, { named: query.orgDeptId, keepsMember })
  if (query.examPreview === '1') {
    store.setExamPreview(1)
  } else {
    console.info(store.orgDeptId, '---', getStorage('orgDeptId'))
    void store.checkToken()
  }
  store.setIsNetWork(networkType() !== 'none')
}
