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
  /** School that the app shows. */
  current: unknown
  chosen: Id
  /** Branch that was stored before any account was typed. */
  atOpening: Id | null | undefined
}

/** The branch that a sign-in goes to, once the organisations of the account are known. */
export function settleBranch(branches: Branch[], { current, chosen, atOpening }: Known) {
  const only = branches.length === 1 ? branches[0]!.value : noBranch
  if (only) return { chosen: noBranch, childOrgId: only == current ? atOpening : only }
  // What was chosen for another account does not hold for this one.
  const stillStands = branches.some(({ value }) => value == chosen)
  return stillStands
    ? { chosen, childOrgId: branchToStore(chosen, current) }
    : { chosen: noBranch, childOrgId: atOpening }
}

/** The school itself is no branch. */
export const branchToStore = (chosen: Id, current: unknown) => (chosen == current ? null : chosen)
