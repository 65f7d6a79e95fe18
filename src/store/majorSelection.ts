import { getCurrentPages, navigateTo } from '@/platform/pages'

const majorsPage = 'packages/course/views/majors/newMajors'
let isOpening = false

/** Opens the major selection page, unless it is open or about to open. */
export function openMajorSelection(active: 1 | 2 = 2) {
  if (isOpening || getCurrentPages().some((page) => page.route === majorsPage)) return
  isOpening = true
  void navigateTo(`/${majorsPage}?active=${active}`).finally(() => (isOpening = false))
}
