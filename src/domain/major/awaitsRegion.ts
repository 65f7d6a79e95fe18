import { useRootStore } from '@/store'

/**
 * Whether the major in use is a self-study one whose region is not known yet. Its courses go by that,
 * and it may arrive after the major itself.
 */
export function awaitsRegion() {
  const { isZk, zkMajorData } = useRootStore()
  return isZk && !zkMajorData.majorId
}

/** Whether the learner has to choose before there is anything to ask for. */
export const lacksMajor = () => !useRootStore().curMajorId || awaitsRegion()
