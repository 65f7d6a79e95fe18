import type { Id } from './types'

/*
 * The learner's school is in `orgDeptId`. If they learn at one of its branches, `childOrgId` names
 * that. Only members of the school in `lockOrgId`, and of its branch, stay signed in. An open build
 * may have no lock. These rules decide which school it is:
 * 1. A start enters the build's own school. An open build, and one that is only reloaded, keep the
 *    school that the phone has.
 * 2. The school of a link or of a scanned code replaces it, but only once it has answered. A link's
 *    school counts at once if the phone belongs to it already.
 * 3. A member who signs in takes the phone to their own school.
 * 4. A school whose name was typed replaces it too. A phone without a lock stays without one.
 * 5. A branch answers with its school's id. Whoever has named it, it locks the phone to that school.
 */

export interface LearnersSchool {
  orgDeptId?: Id | null
  childOrgId?: Id | null
  lockOrgId?: Id | null
}

/** "phone" if nobody has named another school: the phone asks for the one that it has. */
export type NamedBy = 'phone' | 'link' | 'name' | 'member'

/** The id of those phones that belong to no school yet. */
export const noSchool = 200

/**
 * Whether this is the school that the phone is locked to, or its branch. Without a lock, it is the
 * present one.
 */
export const isOwnSchool = ({ orgDeptId, childOrgId, lockOrgId }: LearnersSchool, id: Id) =>
  [lockOrgId || orgDeptId, childOrgId].some((known) => known && known == id)

/** The school after a service has answered. An answer without a school changes nothing. */
export function schoolAfter(
  known: LearnersSchool,
  { orgDeptId, childOrgId }: LearnersSchool,
  namedBy: NamedBy,
): LearnersSchool {
  if (!orgDeptId) return known
  const locks = {
    phone: false,
    link: true,
    name: Boolean(known.lockOrgId),
    member: orgDeptId != noSchool,
  }
  const lockOrgId = childOrgId || locks[namedBy] ? orgDeptId : known.lockOrgId
  return { orgDeptId, childOrgId, lockOrgId }
}

interface Start {
  /** The school in the address that opened the app. */
  named?: Id
  /** The build's own school. */
  locked: Id | null
  /** The school that the phone has. */
  stored?: Id | null
}

/** The school that a start enters without asking the service, if it enters one. */
export function schoolToEnter(known: LearnersSchool, { named, locked, stored }: Start) {
  if (named && isOwnSchool(known, named)) return named
  // The phone keeps its present school until the one in the link has answered.
  return named && stored ? null : locked
}

/** The phone leaves its branch and its lock unless the entered school belongs to them. */
export function entered(known: LearnersSchool, orgDeptId: Id): LearnersSchool {
  const { childOrgId, lockOrgId } = isOwnSchool(known, orgDeptId) ? known : {}
  return { orgDeptId, childOrgId: childOrgId || '', lockOrgId: lockOrgId || orgDeptId }
}
