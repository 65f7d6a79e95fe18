import { getCurrentPages, openOnce } from '@/platform/pages'

const majorsPage = 'packages/course/views/majors/newMajors'

/** Opens the major selection page, unless it is open already. */
export function openMajorSelection(active: 1 | 2 = 2) {
  const isOpen = getCurrentPages().some((page) => page.route === majorsPage)
  if (!isOpen) void openOnce(`/${majorsPage}?active=${active}`)
}
