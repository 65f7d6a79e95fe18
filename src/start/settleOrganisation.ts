import { readClipboard, writeClipboard } from '@/platform/clipboard'
import { hideToast, toast } from '@/platform/feedback'
import { getStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import { invite, openInvitation } from '@/store/actions/invitation'
import { isOwnSchool, leaveSchool } from '@/store/actions/leaveSchool'
import type { Id } from '@/store/types'
import { logger } from '@/util/logger'
import { parseRecord } from '@/util/parseRecord'
import { within } from '@/util/within'

const log = logger('start/settleOrganisation')

interface Settling {
  /** The school in the address that opened the app. */
  named?: string
  /** The build's own school. */
  locked: Id | null
  /** The same launch signed in a member, who must stay signed in. */
  keepsMember?: boolean
}

/** Decides which school the app loads next. */
export async function settleOrganisation(
  store: RootStore,
  { named, locked, keepsMember }: Settling,
) {
  if (named && isOwnSchool(store, named)) return enter(store, named)
  if (named) invite({ orgDeptId: named, keepsMember })

  const stored = getStorage<Id>('orgDeptId') || getStorage<Id>('deptId')
  // The phone keeps its present school until the one in the link has answered.
  if (locked && !(named && stored)) return enter(store, locked, keepsMember)
  log.info('本地缓存机构ID', stored)
  store.setOrgDeptId(stored)
  if (!stored && !openInvitation()) await followClipboard(store)
}

/** Long enough to read a whole sentence while the first page appears. */
const long = { duration: 4000 }

function enter(store: RootStore, orgDeptId: Id, keepsMember?: boolean) {
  if (!isOwnSchool(store, orgDeptId)) {
    if (store.isLogin && !keepsMember) toast('您是其他网校的学员，每次打开应用都需重新登录', long)
    leaveSchool(store, { keepsMember })
  }
  store.setOrgDeptId(orgDeptId)
  store.setLockOrgId(orgDeptId)
}

/** This is long enough if the browser lets the app read the clipboard without asking. */
const clipboardPatience = 500

/** A browser may have to ask the learner first. The app continues, but still uses a late answer. */
async function followClipboard(store: RootStore) {
  const reading = clipboardOrganisation()
  try {
    const orgDeptId = await within(clipboardPatience, reading)
    if (orgDeptId) invite({ orgDeptId })
  } catch {
    void reading.then((orgDeptId) => {
      if (!orgDeptId || store.lockOrgId || store.isLogin) return
      invite({ orgDeptId })
      void store.getOrgInfo()
    })
  }
}

/** The registration page puts its query on the clipboard for the app's first start. */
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
