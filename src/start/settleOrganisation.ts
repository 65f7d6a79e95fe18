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
  /** School named by the address that the app was opened with. */
  named?: string
  /** The build's own school. */
  locked: Id | null
  /** The same launch signed a member in, who must stay. */
  keepsMember?: boolean
}

/** Decides which school the next load of the organisation asks for. */
export async function settleOrganisation(
  store: RootStore,
  { named, locked, keepsMember }: Settling,
) {
  if (named && isOwnSchool(store, named)) return enter(store, named)
  if (named) invite({ orgDeptId: named, keepsMember })

  const stored = getStorage<Id>('orgDeptId') || getStorage<Id>('deptId')
  // Until the school of a link has answered, the phone stays where it is.
  if (locked && !(named && stored)) return enter(store, locked, keepsMember)
  log.info('本地缓存机构ID', stored)
  store.setOrgDeptId(stored)
  if (!stored && !openInvitation()) await followClipboard(store)
}

/** Time to read a whole sentence while the first page comes. */
const long = { duration: 4000 }

function enter(store: RootStore, orgDeptId: Id, keepsMember?: boolean) {
  if (!isOwnSchool(store, orgDeptId)) {
    if (store.isLogin && !keepsMember) toast('您是其他网校的学员，每次打开应用都需重新登录', long)
    leaveSchool(store, { keepsMember })
  }
  store.setOrgDeptId(orgDeptId)
  store.setLockOrgId(orgDeptId)
}

/** Time enough for a clipboard that may be read without asking the learner. */
const clipboardPatience = 500

/** A browser may ask the learner first. The app goes on meanwhile, and follows a late answer too. */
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
