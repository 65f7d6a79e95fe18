import { navigateTo } from '@/platform/pages'

/** The list that needs no network. */
export const openSavedCourses = () =>
  navigateTo('/packages/course/views/downloadPage/downloadPage?noNet=1')
