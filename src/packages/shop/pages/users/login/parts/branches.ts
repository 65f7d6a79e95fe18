import type { MemberOrganisation } from '@/store/api/member'
import type { Id } from '@/store/types'

export interface Branch {
  text: string
  value: Id
}

export const noBranch = 0

export const branchOptions = (organisations: MemberOrganisation[]): Branch[] =>
  organisations.map(({ deptId, companyName, schoolName }) => ({
    text: companyName || schoolName || '',
    value: deptId,
  }))

interface Known {
  /** The school that the app shows. */
  current: unknown
  chosen: Id
  /** The branch that was stored before the learner typed an account. */
  atOpening: Id | null | undefined
}

/** Decides which branch a sign-in goes to, once the account's organisations are known. */
export function settleBranch(branches: Branch[], { current, chosen, atOpening }: Known) {
  const only = branches.length === 1 ? branches[0]!.value : noBranch
  if (only) return { chosen: noBranch, childOrgId: only == current ? atOpening : only }
  // A branch that was chosen for another account may not exist for this one.
  const stillStands = branches.some(({ value }) => value == chosen)
  return stillStands
    ? { chosen, childOrgId: branchToStore(chosen, current) }
    : { chosen: noBranch, childOrgId: atOpening }
}

/** The school itself does not count as a branch. */
export const branchToStore = (chosen: Id, current: unknown) => (chosen == current ? null : chosen)
