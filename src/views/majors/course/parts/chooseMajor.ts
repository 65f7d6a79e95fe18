import { useRootStore } from '@/store'
import { openMajorSelection } from '@/store/majorSelection'

/** Opens the major selection page on the side that the learner's majors are on. */
export const chooseMajor = () => openMajorSelection(useRootStore().isZk ? 2 : 1)
