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

/** The member's choice is owed to the school: of several, the last one arrives last. */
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

/** Puts back favourites that became known only after a choice had taken their place with the school. */
export function addFavourites(store: RootStore, earlier: FavorMajor[]) {
  const chosen = store.favorMajors
  const others = earlier.filter(({ value }) => !chosen.some((major) => major.value == value))
  if (others.length === 0) return
  store.setFavorMajors([...chosen, ...others])
  tellFavourites(store)
}

/** Takes the record of who has signed in. What they chose as a guest stands, and is news to the school. */
export function takeRecord(store: RootStore, member: UserInfo, asked?: number) {
  const { guestMajorId } = store
  store.setUserInfo(member, asked)
  const { userInfo, curMajorId, isZk, zkMajorData } = store
  if (!userInfo.majorId && curMajorId && curMajorId == guestMajorId)
    tellMajor(store, isZk ? zkMajorData : { value: curMajorId })
}

/** The member's record as it will be once the school has heard of their last choice. */
export async function withLastChoice(member: UserInfo): Promise<UserInfo> {
  const owed = await owedOf<ToldMajor>(member.userId, inUse)
  if (!owed) return member
  const { majorId, major } = owed
  return { ...member, majorId, majorObject: major?.specialtyId ? major : null }
}

/** The favourites that the school has yet to hear of. */
export const untoldFavourites = async (userId?: Id) =>
  (await owedOf<ToldFavourites>(userId, favourites))?.majors
