import { navigateTo, topPage, type OpenPage } from '@/platform/pages'
import { waitForRelease } from '@/request/road/hold'
import { useRootStore } from '@/store'
import { leadsWithSelfStudy } from '@/store/learnersMajor'
import { openMajorSelection } from '@/store/majorSelection'

/**
 * Opens the major selection page on the side of the learner's major. Without one, it opens on the
 * side of the school's first major.
 */
export function chooseMajor() {
  const { curMajorId, isZk, majorDicts } = useRootStore()
  openMajorSelection((curMajorId ? isZk : leadsWithSelfStudy(majorDicts)) ? 2 : 1)
}

/**
 * For a tab that needs a major. Waits first, because a school that is still loading may set one.
 */
export async function askForMajor(tab: OpenPage) {
  await waitForRelease()
  const { curMajorId, hasMajors } = useRootStore()
  if (!curMajorId && hasMajors && topPage() === tab) chooseMajor()
}

/** Opens the choice of the subject that all lists of the app use. */
export const chooseSubject = () =>
  navigateTo('/packages/course/views/majors/selectSubject/selectSubject?commonly=1')
