import { navigateTo } from '@/platform/pages'
import { useRootStore } from '@/store'

/** The major selection page, on the tab of the major in use. */
export const openMajors = () =>
  navigateTo(`/packages/course/views/majors/newMajors?active=${useRootStore().isZk ? 2 : 1}`)
