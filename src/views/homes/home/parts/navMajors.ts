import { isInUse, shownFavourites } from '@/store/favourites'
import { categoriesOfMajors, isSelfStudyCategory } from '@/store/learnersMajor'
import type { RootState } from '@/store/state'
import type { ZkMajor } from '@/store/types'
import type { MajorChip } from './homeTypes'

/** What determines the row of major chips. */
export type MajorChoice = Pick<
  RootState,
  'majorDicts' | 'favorMajors' | 'curMajorId' | 'isZk' | 'isHasZk' | 'zkMajorData' | 'adress'
> & {
  /** The self-study major in the member's record is there before its details. */
  userInfo: Pick<RootState['userInfo'], 'majorObject'>
}

const mostChips = 10

/** Leaves out self-study majors, which are handled separately. */
const ordinaryCategories = ({ majorDicts }: MajorChoice) =>
  categoriesOfMajors(majorDicts).filter((category) => !isSelfStudyCategory(category))

/**
 * Returns the chips: the current major, the favourites and other majors of the school. Has no side
 * effects.
 */
export function majorChips(choice: MajorChoice): MajorChip[] {
  const chips: MajorChip[] = []
  const add = (...majors: MajorChip[]) => {
    for (const major of majors)
      if (!chips.some(({ value, label }) => value == major.value || label === major.label))
        chips.push(major)
  }
  const others = ordinaryCategories(choice).flatMap(({ children }) => children)
  const favourites = shownFavourites(choice)
  const isCurrent = (major: MajorChip) => isInUse(major, choice)

  if (choice.isZk && isChosen(choice.zkMajorData)) add(choice.zkMajorData as MajorChip)
  else add(...[...favourites, ...others].filter(isCurrent))
  add(...favourites)
  for (const major of others) if (chips.length < mostChips) add(major)
  return chips
}

/**
 * Whether the learner first has to choose a self-study major. This applies to self-study learners,
 * and to schools that have no other majors.
 */
export const mustChooseMajor = (choice: MajorChoice, chips: MajorChip[]) =>
  (chips.length === 0 ? choice.isHasZk : choice.isZk && !chips[0]!.specialtyId) &&
  !isChosen(choice.zkMajorData) &&
  !choice.userInfo.majorObject?.specialtyId

/** Without the major of a region there is nothing to show or to learn yet. */
const isChosen = (major: ZkMajor) => Boolean(major.majorId)
