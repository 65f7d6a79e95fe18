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

/** Somebody's word for a major; for a self-study one with what is known of it. */
export interface Claim {
  majorId?: Id | null
  specialty?: ZkMajor | null
}

export interface MajorInUse {
  /** Null where the learner has to choose. */
  curMajorId: Id | null
  isZk: boolean
  zkMajorData: ZkMajor
}

/** Categories in which a learner can choose a major: the years of "gx" are none. */
export const categoriesOfMajors = (dictionary: MajorCategory[]) =>
  dictionary.filter((category) => category.code !== 'gx')

/** The category of a major. One that stands in several counts as one of the last. */
export const categoryOf = (dictionary: MajorCategory[], majorId: unknown) =>
  categoriesOfMajors(dictionary).findLast(({ children }) =>
    children.some(({ value }) => value == majorId),
  )

export const isSelfStudy = (dictionary: MajorCategory[], majorId: unknown) =>
  categoryOf(dictionary, majorId)?.code === 'zk'

/** Whether the category that decides while nobody has chosen is that of the self-study exam. */
export const leadsWithSelfStudy = (dictionary: MajorCategory[]) =>
  categoriesOfMajors(dictionary)[0]?.code === 'zk'

/**
 * Takes the first of the claims that the school can meet. Nothing where there is nothing to go by:
 * an empty dictionary has not arrived yet, and the first claim counts until then.
 */
export function settledMajor(dictionary: MajorCategory[], claims: Claim[]): MajorInUse | undefined {
  // Courses by the year alone go by no major, whatever another school has left on the phone.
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

/** Puts the major of a link where it belongs among the others. */
export const withLink = (dictionary: MajorCategory[], link: Id | null, others: Claim[]): Claim[] =>
  categoryOf(dictionary, link) && !isSelfStudy(dictionary, link)
    ? [{ majorId: link }, ...others]
    : [...others, { majorId: link }]

/** A self-study major as the app keeps it: by its name and its id in the learner's region. */
export const asSelfStudyMajor = (major: ZkMajor): ZkMajor => ({
  ...major,
  value: major.majorId,
  label: major.majorName,
})
