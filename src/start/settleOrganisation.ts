import { readClipboard, writeClipboard } from '@/platform/clipboard'
import { hideToast } from '@/platform/feedback'
import { getStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import type { Id } from '@/store/types'
import { parseRecord } from '@/util/parseRecord'

interface Settling {
  /** School named by the address that the app was opened with. */
  named?: string
  /** The build's own school. */
  locked: Id | null
  /** The same launch signed a member in, who must stay. */
  keepsMember?: boolean
}

export async function settleOrganisation(
  store: RootStore,
  { named, locked, keepsMember }: Settling,
) {
  const wanted = named || locked
  if (wanted) return enter(store, wanted, keepsMember)

  const stored = getStorage<Id>('orgDeptId') || getStorage<Id>('deptId')
  console.info('本地缓存机构ID', stored)
  if (stored) return store.setOrgDeptId(stored)
  const handedOver = await clipboardOrganisation()
  if (handedOver) store.setLockOrgId(handedOver)
  store.setOrgDeptId(handedOver ?? '')
}

/** The member and the branch of another school do not come along. */
function enter(store: RootStore, orgDeptId: Id, keepsMember = false) {
  const known = [getStorage('lockOrgId'), getStorage('childOrgId') || undefined]
  if (!known.some((id) => id == orgDeptId)) {
    if (!keepsMember) store.clearUserInfo()
    store.setChildOrgId('')
  }
  store.setOrgDeptId(orgDeptId)
  store.setLockOrgId(orgDeptId)
}

/** The registration page leaves its query on the clipboard for a first start. */
async function clipboardOrganisation(): Promise<Id | undefined> {
  try {
    const text = await readClipboard()
    hideToast()
    void writeClipboard('').then(hideToast, () => {})
    const id = parseRecord(text)?.orgDeptId
    return typeof id === 'string' || typeof id === 'number' ? id || undefined : undefined
  } catch {
    return undefined
  }
}
