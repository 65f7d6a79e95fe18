import type { Id, MajorCategory, ZkMajor } from './types'

/*
 * The learner's major is in `curMajorId`. If it is a self-study major, `isZk` is true and
 * `zkMajorData` describes it. These rules decide which major it is:
 * 1. The learner keeps the major that they chose last. The school is told about it (`memberChoices.ts`).
 * 2. A member who signs in gets the major of their record. If it names none, they keep the one that
 *    they chose as a guest, but never the one of the phone's former member.
 * 3. A link that opens the app can name a major, which the learner then gets. A self-study major also
 *    needs a region, so a learner who already has a major keeps it. If the link leads to a tab, the
 *    page of majors opens.
 * 4. If the school does not offer the major, the learner gets the school's first one. If that is a
 *    self-study major, they have to choose. Their own is kept in `missedMajor`, and they get it back
 *    once the school offers it again, unless they have chosen another one or signed in since.
 * 5. A link to the courses of a major only changes what the tab of courses shows.
 */

/**
 * A claim that a major is the learner's. For a self-study major it includes what is known about it.
 */
export interface Claim {
  majorId?: Id | null
  specialty?: ZkMajor | null
}

export interface MajorInUse {
  /** Null if the learner has to choose. */
  curMajorId: Id | null
  isZk: boolean
  zkMajorData: ZkMajor
}

export const isSelfStudyCategory = (category?: MajorCategory) => category?.code === 'zk'

/** The categories whose children are majors. Those of "gx" are years. */
export const categoriesOfMajors = (dictionary: MajorCategory[]) =>
  dictionary.filter((category) => category.code !== 'gx')

/**
 * The categories that have a major to choose. Self-study always has some, because its majors come
 * from the regions.
 */
export const categoriesOnOffer = (dictionary: MajorCategory[]) =>
  categoriesOfMajors(dictionary).filter(
    (category) => isSelfStudyCategory(category) || category.children.length > 0,
  )

/** The category of a major. If it is in several, the last one counts. */
export const categoryOf = (dictionary: MajorCategory[], majorId: unknown) =>
  categoriesOfMajors(dictionary).findLast(({ children }) =>
    children.some(({ value }) => value == majorId),
  )

export const isSelfStudy = (dictionary: MajorCategory[], majorId: unknown) =>
  isSelfStudyCategory(categoryOf(dictionary, majorId))

/** Whether a learner who has chosen nothing starts with the self-study exam. */
export const leadsWithSelfStudy = (dictionary: MajorCategory[]) =>
  isSelfStudyCategory(categoriesOnOffer(dictionary)[0])

/**
 * The first claim that the school can meet. While the dictionary is empty it has not loaded yet,
 * and the first claim counts.
 */
export function settledMajor(dictionary: MajorCategory[], claims: Claim[]): MajorInUse | undefined {
  // A school with yearly courses only has no majors, whatever another school has left on the phone.
  if (dictionary.length > 0 && categoriesOfMajors(dictionary).length === 0)
    return { curMajorId: null, isZk: false, zkMajorData: {} }
  const first = categoriesOnOffer(dictionary)[0]?.children[0]
  const claim = claims.find(({ majorId }) => majorId && (!first || categoryOf(dictionary, majorId)))
  if (claim) {
    const { majorId, specialty } = claim
    const isZk = first ? isSelfStudy(dictionary, majorId) : Boolean(specialty?.specialtyId)
    return { curMajorId: majorId!, isZk, zkMajorData: (isZk && specialty) || {} }
  }
  if (!first) return undefined
  return {
    curMajorId: leadsWithSelfStudy(dictionary) ? null : first.value,
    isZk: false,
    zkMajorData: {},
  }
}

/** Inserts the major of a link among the other claims, by its priority. */
export const withLink = (dictionary: MajorCategory[], link: Id | null, others: Claim[]): Claim[] =>
  categoryOf(dictionary, link) && !isSelfStudy(dictionary, link)
    ? [{ majorId: link }, ...others]
    : [...others, { majorId: link }]

/** A self-study major as the app stores it, with its name and its id in the learner's region. */
export const asSelfStudyMajor = (major: ZkMajor): ZkMajor => ({
  ...major,
  value: major.majorId,
  label: major.majorName,
})
