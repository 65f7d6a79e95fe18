import type { Organisation } from '../api/organisation'
import type { MajorCategory } from '../types'
import type { RootStore } from './types'

/** Stores what a school says about itself. An answer without a school changes nothing. */
export function takeOrganisation(store: RootStore, found: Organisation) {
  if (found.ccPlay) store.setCCPlay(found.ccPlay)
  if (found.orgDeptId) {
    store.setOrgDeptId(found.orgDeptId)
    store.setChildOrgId(found.childOrgId)
  }
  store.setMajorDicts(withYears(found))
  store.setOrgInfo(found.orgConfig ?? {})
}

/** The children of a "gx" category are the years that the organisation lists. */
function withYears({ majors, zjAllYears }: Organisation): MajorCategory[] {
  const years = (zjAllYears ?? []).map((year) => ({
    value: Number(year),
    label: String(year),
    children: [],
  }))
  return (majors ?? []).map((category) =>
    category.code === 'gx' ? { ...category, children: years } : category,
  )
}
