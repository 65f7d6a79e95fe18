import type { SchoolAnswer } from '@/request/school/types'
import type { StoreCore } from '../core'
import type { Id, UserInfo } from '../types'

/** Whether the service knows the organisation. Undefined if it could not say. */
export type Found = boolean | undefined

interface RootActions {
  /** Runs at every start and return. Checks the sign-in and loads the organisation, both at once. */
  checkToken(): Promise<void>
  refreshToken(): Promise<void>
  /** Loads the signed-in member and the favourites. */
  getUserInfo(): Promise<SchoolAnswer<UserInfo>>
  /** Loads a member's favourites after a sign-in. */
  loadUserData(): Promise<void>
  /** Reloads only the favourites, which the member may have changed on another device. */
  renewFavourites(): Promise<void>
  /**
   * Given the id from a scanned code, it binds the phone to that school if the service knows it.
   * With `isAside`, other requests do not wait for the answer.
   */
  getOrgInfo(scanned?: Id, isAside?: boolean): Promise<Found>
  /** Binds the phone to the school whose platform name the learner typed. */
  getOrgName(name: string): Promise<Found>
  /**
   * Changes to the organisation that the sign-in with this token belongs to. Does nothing if the
   * learner has given up that sign-in, or made another one.
   */
  switchOrganisation(orgDeptId: Id, token?: string): Promise<void>
  loadServerUrls(): Promise<void>
}

export type RootStore = StoreCore & RootActions
export type ActionsFor<Name extends keyof RootActions> = (
  store: () => RootStore,
) => Pick<RootActions, Name>
