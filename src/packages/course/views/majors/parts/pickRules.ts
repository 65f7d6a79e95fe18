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

/** Adds the field names that the school uses for favourites to a major of the dictionary. */
export const asFavourite = (major: MajorItem): FavorMajor => ({
  ...major,
  majorId: major.value,
  majorName: major.label,
})

/**
 * Finds the learner's region among those of the school. If we only know its name, a longer form
 * matches too ("湖南省" for "湖南"). `located` is the province that the phone is in.
 */
export function regionOfLearner(regions: ZkTreeNode[], known: Region | undefined, located: string) {
  if (known?.value) return regions.find((region) => region.value == known.value)
  const name = known?.label || located
  return regions.find((region) => name.includes(region.label))
}
