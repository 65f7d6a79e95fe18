import type { RootStore } from './actions/types'
import { isSelfStudyCategory } from './learnersMajor'
import type { FavorMajor, Id, MajorCategory, Region, ZkMajor } from './types'

export const idsOf = (majors: FavorMajor[]) => majors.map(({ value }) => value)

/** The favourites that the school still offers. An empty dictionary has not loaded yet. */
export function offeredFavourites({
  majorDicts,
  isHasZk,
  favorMajors,
}: {
  majorDicts: MajorCategory[]
  isHasZk: boolean
  favorMajors: FavorMajor[]
}): FavorMajor[] {
  if (majorDicts.length === 0) return favorMajors
  if (!isHasZk) return favorMajors.filter(({ specialtyId }) => !specialtyId)
  const selfStudy = majorDicts.find(isSelfStudyCategory)?.children ?? []
  return favorMajors.filter(({ value }) => !selfStudy.some((major) => major.value == value))
}

/** Removes the favourites that the school no longer offers. */
export function dropClosedFavourites(store: RootStore) {
  const offered = offeredFavourites(store)
  if (offered.length !== store.favorMajors.length) store.setFavorMajors(offered)
}

/** Leaves out the self-study majors of other regions than this one. */
export const ofRegion = (majors: FavorMajor[], regionId?: Id | null) =>
  majors.filter((major) => !major.specialtyId || regionOf(major) == regionId)

/**
 * The offered favourites, with the self-study majors of only one region. That is the given one or, if
 * no favourite is in it, that of the first: a phone may have no region yet, or one for the news. A
 * learner who looks at another region than their own sees only what they have chosen there.
 */
export function shownFavourites(
  choice: Parameters<typeof offeredFavourites>[0] & { adress: Region | '' },
  region = choice.adress,
) {
  const majors = offeredFavourites(choice)
  const regions = majors.filter(({ specialtyId }) => specialtyId).map(regionOf)
  const shown = region && region.value
  const own = choice.adress && choice.adress.value
  const isElsewhere = own && shown != own
  return ofRegion(majors, isElsewhere || regions.some((id) => id == shown) ? shown : regions[0])
}

/**
 * The school lists the region among the ancestors. A major picked on the phone names it directly.
 */
export const regionOf = ({ ancestors, adress }: ZkMajor) => ancestors?.split(',')[2] ?? adress

interface InUse {
  isZk: boolean
  curMajorId?: Id | null
}

/** Whether a favourite or a major of the dictionary is the one in use. */
export const isInUse = ({ specialtyId, value }: ZkMajor, { isZk, curMajorId }: InUse) =>
  (isZk ? specialtyId : value) == curMajorId
