import { offeredFavourites, ofRegion } from '@/store/favourites'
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

/** Self-study majors have a place of their own, and the children of "gx" are years. */
const ordinaryCategories = ({ majorDicts }: MajorChoice) =>
  majorDicts.filter(({ code }) => code !== 'zk' && code !== 'gx')

/** The chips, the current major first. Changes nothing and opens nothing. */
export function majorChips(choice: MajorChoice): MajorChip[] {
  const chips: MajorChip[] = ofRegion(offeredFavourites(choice), choice.adress)
  if (chips.length === 0) chips.push(...currentMajors(choice))
  for (const major of ordinaryCategories(choice).flatMap(({ children }) => children)) {
    if (chips.length >= mostChips) break
    if (!chips.some(({ value }) => value == major.value)) chips.push(major)
  }

  const isCurrent = ({ specialtyId, value }: MajorChip) =>
    (specialtyId || value) == choice.curMajorId
  const ordered = [
    ...chips.filter(isCurrent).toReversed(),
    ...chips.filter((chip) => !isCurrent(chip)),
  ]
  return withoutRepeatedNames(leadBySelfStudy(ordered, choice))
}

/** A self-study learner, or one of a school without other majors, has to choose a major first. */
export const lacksMajor = (choice: MajorChoice, chips: MajorChip[]) =>
  (chips.length === 0 ? choice.isHasZk : choice.isZk && !chips[0]!.specialtyId) &&
  !isChosen(choice.zkMajorData) &&
  !choice.majorObject?.specialtyId

const isChosen = (major: ZkMajor) => Object.keys(major ?? {}).length > 0

const currentMajors = (choice: MajorChoice) =>
  ordinaryCategories(choice).flatMap(({ children }) => {
    const matching = children.filter(({ value }) => value == choice.curMajorId)
    return matching.length === 1 ? matching : []
  })

/** The self-study major in use leads the row, whether or not it is a favourite. */
function leadBySelfStudy(chips: MajorChip[], { isZk, zkMajorData }: MajorChoice): MajorChip[] {
  const [first, ...others] = chips
  if (!isZk || !isChosen(zkMajorData) || first?.specialtyId) return chips
  const { specialtyId, majorId } = zkMajorData
  return first && first.value == specialtyId
    ? [{ ...first, specialtyId, value: majorId! }, ...others]
    : [zkMajorData as MajorChip, ...chips]
}

const withoutRepeatedNames = (chips: MajorChip[]) =>
  chips.filter(({ label }, index) => chips.findIndex((chip) => chip.label === label) === index)
