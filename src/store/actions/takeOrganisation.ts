import type { Organisation } from '../api/organisation'
import { regainRegion } from '../favouriteInUse'
import { schoolAfter, type NamedBy } from '../learnersSchool'
import type { MajorCategory } from '../types'
import type { RootStore } from './types'

/** Stores what a school says about itself. */
export function takeOrganisation(store: RootStore, found: Organisation, namedBy: NamedBy) {
  if (found.ccPlay) store.setCCPlay(found.ccPlay)
  store.setSchool(schoolAfter(store, found, namedBy))
  store.setMajorDicts(withYears(found))
  regainRegion(store)
  store.setOrgInfo(found.orgConfig ?? {})
  // Whether a store reviews this version depends on the school that the build starts with.
  if (namedBy === 'phone' || namedBy === 'link') store.setIsAuditHide(store.isInReview ? 1 : 0)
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
