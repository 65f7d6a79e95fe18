import { lastOwed, oweSoon } from '@/request/owed/soon'
import { changedIds } from '@/util/threeWay'
import { within } from '@/util/within'
import { choseMajorPath, choseMajorsPath, type ChangedFavourites } from './api/member'
import type { RootStore } from './actions/types'
import { idsOf } from './favourites'
import type { FavorMajor, Id, UserInfo, ZkMajor } from './types'

/**
 * A request that sends majors. The school uses their ids; a sign-in before it arrives uses the
 * rest.
 */
export interface SentMajor {
  userId: Id
  majorId: Id
  major?: ZkMajor
}
export interface SentFavourites extends ChangedFavourites {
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
export function sendMajor({ userInfo }: RootStore, chosen: ZkMajor) {
  const { userId } = userInfo
  const major = { ...chosen, children: undefined }
  if (userId && major.value)
    oweSoon({ path: choseMajorPath, about: inUse, data: { userId, majorId: major.value, major } })
}

/** `before` are those that were known before the change. */
export function sendFavourites({ userInfo, favorMajors }: RootStore, before: FavorMajor[]) {
  const { userId } = userInfo
  const majors = favorMajors.map((major) => ({ ...major, children: undefined }))
  const data = { userId, majorIds: idsOf(majors), known: idsOf(before), majors }
  if (userId) oweSoon({ path: choseMajorsPath, about: favourites, data })
}

/** Adds favourites that loaded only after a choice. The school has kept them beside it. */
export function addFavourites(store: RootStore, earlier: FavorMajor[]) {
  const chosen = store.favorMajors
  const others = earlier.filter(({ value }) => !chosen.some((major) => major.value == value))
  if (others.length > 0) store.setFavorMajors([...chosen, ...others])
}

/**
 * Stores the record of a member who has signed in. What they chose as a guest stays, and the school
 * is told about it.
 */
export function takeRecord(store: RootStore, member: UserInfo, asked?: number) {
  const { guestMajorId } = store
  store.setUserInfo(member, asked)
  const { userInfo, curMajorId, isZk, zkMajorData } = store
  const isTold = isZk ? userInfo.majorObject : userInfo.majorId
  if (!isTold && curMajorId && curMajorId == guestMajorId)
    sendMajor(store, isZk ? zkMajorData : { value: curMajorId })
}

/** The member's record, with their last choice if the school does not know it yet. */
export async function withLastChoice(member: UserInfo): Promise<UserInfo> {
  const owed = await owedOf<SentMajor>(member.userId, inUse)
  if (!owed) return member
  const { majorId, major } = owed
  return { ...member, majorId, majorObject: major?.specialtyId ? major : null }
}

const owedFavourites = (userId?: Id) => owedOf<SentFavourites>(userId, favourites)

/** Whether the school does not know the member's latest favourites yet. */
export const hasUnsentFavourites = async (userId?: Id) => Boolean(await owedFavourites(userId))

/** The school's favourites, with the member's latest changes if the school does not know them yet. */
export async function withLastFavourites(userId: Id | undefined, present: FavorMajor[]) {
  const owed = await owedFavourites(userId)
  if (!owed) return present
  const { known = [], majorIds, majors = [] } = owed
  const find = (id: Id) => [...majors, ...present].find(({ value }) => value == id)
  return changedIds(known, majorIds, idsOf(present)).flatMap((id) => find(id) ?? [])
}
