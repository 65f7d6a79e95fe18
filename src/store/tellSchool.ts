import { lastOwed, oweSoon } from '@/request/owed/soon'
import { within } from '@/util/within'
import { choseMajorPath, choseMajorsPath } from './api/member'
import type { RootStore } from './actions/types'
import type { FavorMajor, Id, UserInfo, ZkMajor } from './types'

/**
 * A request that sends majors. The school uses their ids; a sign-in before it arrives uses the
 * rest.
 */
export interface ToldMajor {
  userId: Id
  majorId: Id
  major?: ZkMajor
}
export interface ToldFavourites {
  userId: Id
  majorIds: Id[]
  majors?: FavorMajor[]
}

const inUse = 'major'
const favourites = 'favourites'

/** A slow disk must not delay a sign-in. */
const patience = 1000
const owedOf = <Data>(userId: Id | undefined, about: string) =>
  within(patience, lastOwed<Data>(userId ?? '', about)).catch(() => undefined)

/**
 * Tells the school about the member's choice, however long that takes. If there are several, the
 * last one arrives last.
 */
export function tellMajor({ userInfo }: RootStore, chosen: ZkMajor) {
  const { userId } = userInfo
  const major = { ...chosen, children: undefined }
  if (userId && major.value)
    oweSoon({ path: choseMajorPath, about: inUse, data: { userId, majorId: major.value, major } })
}

export function tellFavourites({ userInfo, favorMajors }: RootStore) {
  const { userId } = userInfo
  const majors = favorMajors.map((major) => ({ ...major, children: undefined }))
  const majorIds = majors.map(({ value }) => value)
  if (userId)
    oweSoon({ path: choseMajorsPath, about: favourites, data: { userId, majorIds, majors } })
}

/** Adds favourites that loaded only after a choice had already replaced them at the school. */
export function addFavourites(store: RootStore, earlier: FavorMajor[]) {
  const chosen = store.favorMajors
  const others = earlier.filter(({ value }) => !chosen.some((major) => major.value == value))
  if (others.length === 0) return
  store.setFavorMajors([...chosen, ...others])
  tellFavourites(store)
}

/**
 * Stores the record of a member who has signed in. What they chose as a guest stays, and the school
 * is told about it.
 */
export function takeRecord(store: RootStore, member: UserInfo, asked?: number) {
  const { guestMajorId } = store
  store.setUserInfo(member, asked)
  const { userInfo, curMajorId, isZk, zkMajorData } = store
  if (!userInfo.majorId && curMajorId && curMajorId == guestMajorId)
    tellMajor(store, isZk ? zkMajorData : { value: curMajorId })
}

/** The member's record, with their last choice if the school does not know it yet. */
export async function withLastChoice(member: UserInfo): Promise<UserInfo> {
  const owed = await owedOf<ToldMajor>(member.userId, inUse)
  if (!owed) return member
  const { majorId, major } = owed
  return { ...member, majorId, majorObject: major?.specialtyId ? major : null }
}

/** The favourites that the school does not know yet. */
export const untoldFavourites = async (userId?: Id) =>
  (await owedOf<ToldFavourites>(userId, favourites))?.majors
