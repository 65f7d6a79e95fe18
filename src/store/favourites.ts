import type { FavorMajor, Id, MajorCategory, Region, ZkMajor } from './types'

/** Favourites that the school still offers. An empty dictionary has not arrived yet. */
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

/** Leaves out the self-study majors of other regions than the learner's. */
export const ofRegion = (majors: FavorMajor[], adress: Region | '') =>
  majors.filter((major) => !major.specialtyId || regionOf(major) == (adress || undefined)?.value)

/** The school names the region among the ancestors; a major picked on the phone names it itself. */
const regionOf = ({ ancestors, adress }: ZkMajor) => ancestors?.split(',')[2] ?? adress

/** The favourite that is the major in use. */
export const currentFavourite = ({
  favorMajors,
  isZk,
  curMajorId,
}: {
  favorMajors: FavorMajor[]
  isZk: boolean
  curMajorId?: Id | null
}) => favorMajors.find(({ specialtyId, value }) => (isZk ? specialtyId : value) == curMajorId)
