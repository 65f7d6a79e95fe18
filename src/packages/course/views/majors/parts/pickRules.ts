import type { ZkTreeNode } from '@/store/api/selfStudy'
import type { FavorMajor, Id, MajorItem, Region } from '@/store/types'

type Valued = { value: Id }

export const holds = (majors: Valued[], { value }: Valued) =>
  majors.some((major) => major.value == value)

export const without = <Major extends Valued>(majors: Major[], { value }: Valued) =>
  majors.filter((major) => major.value != value)

export const toggled = <Major extends Valued>(majors: Major[], major: Major) =>
  holds(majors, major) ? without(majors, major) : [...majors, major]

export const ledBy = <Major extends Valued>(majors: Major[], major: Major) => [
  major,
  ...without(majors, major),
]

/** A major of the dictionary with the fields by which the school names favourites. */
export const asFavourite = (major: MajorItem): FavorMajor => ({
  ...major,
  majorId: major.value,
  majorName: major.label,
})

/**
 * The learner's region among those of the school. While only its name is known ("湖南省" for
 * "湖南"), it goes by the name; `located` is the province that the phone is in.
 */
export function regionOfLearner(regions: ZkTreeNode[], known: Region | undefined, located: string) {
  if (known?.value) return regions.find((region) => region.value == known.value)
  const name = known?.label || located
  return regions.find((region) => name.includes(region.label))
}
