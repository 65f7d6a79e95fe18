import type { SchoolAnswer } from '@/request/school/types'
import type { StoreCore } from '../core'
import type { Id, UserInfo } from '../types'

/** Whether the service knows the organisation asked for; undefined when nothing could be learnt. */
export type Found = boolean | undefined

interface RootActions {
  /** At every start and return: renews the token where needed, then loads the organisation. */
  checkToken(): Promise<void>
  refreshToken(): Promise<void>
  /** Loads the signed-in member and the favourites. */
  getUserInfo(): Promise<SchoolAnswer<UserInfo>>
  /** Loads what a member has chosen earlier: favourites, region and self-study major. */
  loadUserData(): Promise<void>
  /** With the id of a scanned code, the phone is bound to that school once the service knows it. */
  getOrgInfo(scanned?: Id): Promise<Found>
  /** Binds the school of a platform name that the learner typed. */
  getOrgName(name: string): Promise<Found>
  /** Follows a member to the organisation that the sign-in belongs to. */
  switchOrganisation(orgDeptId: Id): Promise<void>
  loadServerUrls(): Promise<void>
}

export type RootStore = StoreCore & RootActions
export type ActionsFor<Name extends keyof RootActions> = (
  store: () => RootStore,
) => Pick<RootActions, Name>
