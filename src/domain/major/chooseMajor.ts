import { navigateTo } from '@/platform/pages'
import { useRootStore } from '@/store'
import { openMajorSelection } from '@/store/majorSelection'

/** Opens the major selection page on the side that the learner's majors are on. */
export const chooseMajor = () => openMajorSelection(useRootStore().isZk ? 2 : 1)

/** Opens the choice of the subject that all lists of the app go by. */
export const chooseSubject = () =>
  navigateTo('/packages/course/views/majors/selectSubject/selectSubject?commonly=1')
