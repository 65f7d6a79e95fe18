import { useRootStore } from '@/store'

/**
 * Whether the current major is a self-study one whose region is still unknown. Its courses depend
 * on the region, which may load after the major.
 */
export function awaitsRegion() {
  const { isZk, zkMajorData } = useRootStore()
  return isZk && !zkMajorData.majorId
}

/** Whether the learner has to choose a major or a region before anything can load. */
export const lacksMajor = () => !useRootStore().curMajorId || awaitsRegion()
