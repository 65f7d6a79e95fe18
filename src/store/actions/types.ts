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
  /**
   * Follows a member to the organisation that the sign-in belongs to. Whoever has given up the one with
   * this token by then, or made another, stays where they are.
   */
  switchOrganisation(orgDeptId: Id, token?: string): Promise<void>
  loadServerUrls(): Promise<void>
}

export type RootStore = StoreCore & RootActions
export type ActionsFor<Name extends keyof RootActions> = (
  store: () => RootStore,
) => Pick<RootActions, Name>
