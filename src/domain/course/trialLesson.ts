import { useRootStore } from '@/store'
import type { Chapter } from './chapter'

/** Whether a chapter can be watched without owning the course. Some schools allow that for none. */
export const isTrialLesson = ({ isAudition }: Chapter) =>
  isAudition == 1 && useRootStore().hasAuditions
