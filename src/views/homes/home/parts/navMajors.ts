import { isInUse, offeredFavourites, ofRegion } from '@/store/favourites'
import { categoriesOfMajors } from '@/store/learnersMajor'
import type { FavorMajor, Id, MajorCategory, Region, ZkMajor } from '@/store/types'
import type { MajorChip } from './homeTypes'

/** What the row of major chips follows from. */
export interface MajorChoice {
  majorDicts: MajorCategory[]
  favorMajors: FavorMajor[]
  curMajorId: Id | null | undefined
  isZk: boolean
  isHasZk: boolean
  zkMajorData: ZkMajor
  /** The self-study major that the member's record names; its details follow later. */
  majorObject?: ZkMajor | null
  adress: Region | ''
}

const mostChips = 10

/** Self-study majors have a place of their own. */
const ordinaryCategories = ({ majorDicts }: MajorChoice) =>
  categoriesOfMajors(majorDicts).filter(({ code }) => code !== 'zk')

/** The chips: the major in use, the favourites, others of the school. Changes and opens nothing. */
export function majorChips(choice: MajorChoice): MajorChip[] {
  const chips: MajorChip[] = []
  const add = (...majors: MajorChip[]) => {
    for (const major of majors)
      if (!chips.some(({ value, label }) => value == major.value || label === major.label))
        chips.push(major)
  }
  const others = ordinaryCategories(choice).flatMap(({ children }) => children)
  const favourites = ofRegion(offeredFavourites(choice), choice.adress)
  const isCurrent = (major: MajorChip) => isInUse(major, choice)

  if (choice.isZk && isChosen(choice.zkMajorData)) add(choice.zkMajorData as MajorChip)
  else add(...[...favourites, ...others].filter(isCurrent))
  add(...favourites)
  for (const major of others) if (chips.length < mostChips) add(major)
  return chips
}

/** A self-study learner, or one of a school without other majors, has to choose a major first. */
export const mustChooseMajor = (choice: MajorChoice, chips: MajorChip[]) =>
  (chips.length === 0 ? choice.isHasZk : choice.isZk && !chips[0]!.specialtyId) &&
  !isChosen(choice.zkMajorData) &&
  !choice.majorObject?.specialtyId

const isChosen = (major: ZkMajor) => Object.keys(major ?? {}).length > 0
