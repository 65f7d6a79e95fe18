import { getCurrentPages, openOnce } from '@/platform/pages'
import { getStorage } from '@/platform/storage'

const majorsPage = 'packages/course/views/majors/newMajors'

/** The tab that was requested while the first-start guide was still showing. */
let postponed: 1 | 2 | undefined

/** Opens the major selection page, unless it is open already. It waits for the guide. */
export function openMajorSelection(active: 1 | 2 = 2) {
  const pages = getCurrentPages()
  if (!getStorage('startFlag') && pages[0]?.route === 'views/homes/home/home') postponed = active
  else if (!pages.some((page) => page.route === majorsPage))
    void openOnce(`/${majorsPage}?active=${active}`)
}

/** Whether a link has opened the app on a page outside the tabs, which is below all others. */
export const isOverLinkedPage = () => getCurrentPages()[0]?.definition.tab === false

/** Called at the end of the guide, and at a first start without one. */
export function openPostponedSelection() {
  if (postponed) openMajorSelection(postponed)
  postponed = undefined
}
