import { toast } from '@/platform/feedback'
import { setStorage } from '@/platform/storage'
import { waitForRelease } from '@/request/road/hold'
import { quiet, silent } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import { failureOf, type Answer } from '@/request/outcome/failure'
import { presentMember, storedToken } from '@/request/signIn/presentMember'
import { afterRefusal, isRenewable } from '@/request/signIn/renewal'
import { asFavorMajors, getFavorMajors, getUserInfo } from '@/store/api/member'
import { findOrganisation } from '../api/organisation'
import { regainRegion, takeNewName } from '../favouriteInUse'
import { isInUse } from '../favourites'
import { isOwnSchool } from '../learnersSchool'
import { momentOfAsking } from '../sums'
import {
  addFavourites,
  takeRecord,
  sendFavourites,
  withLastFavourites,
  withLastChoice,
} from '../memberChoices'
import type { UserInfo } from '../types'
import { endSignIn } from './endSignIn'
import { openInvitation } from './invitation'
import { followToSchool } from './otherWindows'
import { takeOrganisation } from './takeOrganisation'
import type { ActionsFor, RootStore } from './types'

/** With these the shop says that it does not know the member any more. A new token does not help. */
const unknownMember: unknown[] = [10105, 10102]

/**
 * The token that was renewed to load the record. If that one is refused too, do not renew for ever.
 */
let renewedToken = ''

export const memberActions: ActionsFor<'getUserInfo' | 'loadUserData' | 'renewFavourites'> = (
  store,
) => ({
  async getUserInfo() {
    await waitForRelease()
    const asking = { caller: presentMember(), token: storedToken(), asked: momentOfAsking() }
    const answer = await getUserInfo({ noLoading: true, noCheckAuth: true, noToast: true })
    if (failureOf(answer).kind === 'signedOut') await renewOrSignOut(store(), answer, asking)
    else if (answer.code === 200 && answer.data) await admit(store(), answer.data, asking)
    return answer
  },

  // Guests choose majors too, so a sign-in that has ended must not cover them with the login page.
  renewFavourites: () => loadFavourites(store(), { ...silent, noLogin: true }),

  loadUserData: () => loadFavourites(store()),
})

/** Who asked for the record, with which token and when. */
interface Asking {
  caller: string
  token: string
  asked: number
}

/** Unlike `asMember`, this does not ask again, because the renewal loads the record itself. */
async function renewOrSignOut(store: RootStore, { code }: Answer, { caller, token }: Asking) {
  const next = token === renewedToken ? 'refused' : await afterRefusal(token, caller)
  if (token !== storedToken()) renewedToken = storedToken()
  else if (next === 'refused' && (!isRenewable() || unknownMember.includes(code))) {
    setStorage('isAuthing', false)
    endSignIn(store)
    returnToLock(store)
  }
}

/** Takes the member in, unless they have signed out meanwhile or belong to another school. */
async function admit(store: RootStore, member: UserInfo, { token, asked }: Asking) {
  const hasLeft = () => token !== storedToken()
  if (hasLeft()) return
  setStorage('isAuthing', false)
  const school = await otherSchoolOf(member, store)
  if (hasLeft()) return
  if (school && school.orgDeptId != store.lockOrgId) return turnAway(store)
  if (school) takeOrganisation(store, school, 'member')
  const record = await withLastChoice(member)
  if (hasLeft()) return
  // If nobody could say whose member this is, the next check of the sign-in asks again.
  takeRecord(store, school === undefined ? { ...record, orgDeptId: undefined } : record, asked)
  await loadFavourites(store)
}

async function turnAway(store: RootStore) {
  await followToSchool(store)
  toast('机构不匹配')
  store.clearUserInfo()
  returnToLock(store)
}

/**
 * The member's school, if the phone does not know it as its own. It may still be a branch of that:
 * only the service knows all of them. False if there is no other, undefined if nobody has answered.
 */
async function otherSchoolOf({ orgDeptId }: UserInfo, store: RootStore) {
  if (!store.lockOrgId || !orgDeptId || isOwnSchool(store, orgDeptId)) return false
  // A link has signed them in at a school, or at its branch, that has not answered yet.
  if (openInvitation()?.keepsMember) return false
  const asked = { orgDeptId, siteType: store.siteType }
  const found = await findOrganisation(asked).catch(() => undefined)
  return found && (found.orgDeptId ? found : false)
}

function returnToLock(store: RootStore) {
  if (store.lockOrgId) store.setOrgDeptId(store.lockOrgId)
}

async function loadFavourites(store: RootStore, flags: RequestFlags = quiet) {
  const { userInfo, favorMajors } = store
  const { userId } = userInfo
  const { code, data } = await getFavorMajors({ userId }, flags)
  const favourites = await withLastFavourites(userId, asFavorMajors(data?.length ? data : []))
  if (userId != store.uid || code !== 200) return
  // Something chosen meanwhile is newer, even if the school already knows it.
  if (favorMajors !== store.favorMajors) {
    if (favorMajors.length === 0) addFavourites(store, favourites)
  } else if (favourites.length > 0) store.setFavorMajors(favourites)
  // Favourites chosen as a guest stay if their first major is in use.
  else if (store.favorMajors[0] && isInUse(store.favorMajors[0], store)) sendFavourites(store, [])
  regainRegion(store)
  takeNewName(store)
}
