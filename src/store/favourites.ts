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
  const selfStudy = majorDicts.find(({ code }) => code === 'zk')?.children ?? []
  return favorMajors.filter(({ value }) => !selfStudy.some((major) => major.value == value))
}

export const selfStudyIn = (majors: FavorMajor[]) => majors.filter(({ specialtyId }) => specialtyId)

/**
 * Leaves out the self-study majors of other regions than this one. Without a region, that of the
 * first self-study major counts.
 */
export function ofRegion(majors: FavorMajor[], region?: Region | '') {
  const regionId = region ? region.value : regionOf(selfStudyIn(majors)[0])
  return majors.filter((major) => !major.specialtyId || regionOf(major) == regionId)
}

/**
 * The school lists the region among the ancestors. A major picked on the phone names it directly.
 */
export const regionOf = ({ ancestors, adress }: ZkMajor = {}) => ancestors?.split(',')[2] ?? adress

interface InUse {
  isZk: boolean
  curMajorId?: Id | null
}

/** Whether a favourite or a major of the dictionary is the one in use. */
export const isInUse = ({ specialtyId, value }: ZkMajor, { isZk, curMajorId }: InUse) =>
  (isZk ? specialtyId : value) == curMajorId
