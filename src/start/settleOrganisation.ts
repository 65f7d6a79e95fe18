import { readClipboard, writeClipboard } from '@/platform/clipboard'
import { hideToast, toast } from '@/platform/feedback'
import { getStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import { invite, openInvitation } from '@/store/actions/invitation'
import { endMembership } from '@/store/actions/endMembership'
import { entered, isOwnSchool, schoolToEnter } from '@/store/learnersSchool'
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

/** Enters the school that needs no answer first. `getOrgInfo` asks for the one of a link. */
export async function settleOrganisation(
  store: RootStore,
  { named, locked, keepsMember }: Settling,
) {
  // Nothing in the app stores "deptId", but a shell may.
  const stored = getStorage<Id>('orgDeptId') || getStorage<Id>('deptId')
  const school = schoolToEnter(store, { named, locked, stored })
  if (named && !isOwnSchool(store, named)) invite({ orgDeptId: named, keepsMember })
  if (school) return enter(store, school, keepsMember)
  log.info('本地缓存机构ID', stored)
  store.setOrgDeptId(stored)
  if (!stored && !openInvitation()) await followClipboard(store)
}

/** Long enough to read a whole sentence while the first page appears. */
const long = { duration: 4000 }

function enter(store: RootStore, orgDeptId: Id, keepsMember?: boolean) {
  if (!isOwnSchool(store, orgDeptId)) leaveSchool(store, keepsMember)
  store.setSchool(entered(store, orgDeptId))
}

function leaveSchool(store: RootStore, keepsMember?: boolean) {
  if (!keepsMember) {
    if (store.isLogin) toast('您是其他网校的学员，每次打开应用都需重新登录', long)
    return endMembership(store)
  }
  // The link may have signed the same member in at the new school, or be too old for that. Now that
  // their school is unknown, the check of the sign-in loads the record, which tells.
  if (store.userInfo.orgDeptId) store.setUserInfo({ orgDeptId: undefined })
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

/**
 * The registration page puts its query on the clipboard for the app's first start. Anything else
 * there belongs to the learner, such as a copied password, and stays.
 */
async function clipboardOrganisation(): Promise<Id | undefined> {
  try {
    const id = parseRecord(await readClipboard())?.orgDeptId
    hideToast()
    if (!id || (typeof id !== 'string' && typeof id !== 'number')) return undefined
    void writeClipboard('').then(hideToast, () => {})
    return id
  } catch {
    return undefined
  }
}
