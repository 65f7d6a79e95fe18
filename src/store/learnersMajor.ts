import type { Id, MajorCategory, ZkMajor } from './types'

/*
 * Which major is the learner's: `curMajorId`, and for a self-study one `isZk` and `zkMajorData`.
 * 1. The last choice stands, and is owed to the school until it has arrived (`tellSchool.ts`).
 * 2. A sign-in brings the major of the member's record. Where that names none, what was chosen as a
 *    guest stands; what a former member has left on the phone does not.
 * 3. A link that opens the app brings its major. A self-study one, which still lacks its region,
 *    counts only for who has none; the others are offered the choice.
 * 4. What the school does not offer gives way to the school's first. Self-study learners choose.
 * 5. A link to one major's courses changes what that tab shows, and nothing else.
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

/** The categories whose children are majors. Those of "gx" are years. */
export const categoriesOfMajors = (dictionary: MajorCategory[]) =>
  dictionary.filter((category) => category.code !== 'gx')

/** The category of a major. If it is in several, the last one counts. */
export const categoryOf = (dictionary: MajorCategory[], majorId: unknown) =>
  categoriesOfMajors(dictionary).findLast(({ children }) =>
    children.some(({ value }) => value == majorId),
  )

export const isSelfStudy = (dictionary: MajorCategory[], majorId: unknown) =>
  categoryOf(dictionary, majorId)?.code === 'zk'

/** Whether a learner who has chosen nothing starts with the self-study exam. */
export const leadsWithSelfStudy = (dictionary: MajorCategory[]) =>
  categoriesOfMajors(dictionary)[0]?.code === 'zk'

/**
 * The first claim that the school can meet. While the dictionary is empty it has not loaded yet,
 * and the first claim counts.
 */
export function settledMajor(dictionary: MajorCategory[], claims: Claim[]): MajorInUse | undefined {
  // A school with yearly courses only has no majors, whatever another school has left on the phone.
  if (dictionary.length > 0 && categoriesOfMajors(dictionary).length === 0)
    return { curMajorId: null, isZk: false, zkMajorData: {} }
  const first = categoriesOfMajors(dictionary)[0]?.children[0]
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
