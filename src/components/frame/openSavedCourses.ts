import { navigateTo } from '@/platform/pages'

/** Opens the one list that works without a network. */
export const openSavedCourses = () =>
  navigateTo('/packages/course/views/downloadPage/downloadPage?noNet=1')
