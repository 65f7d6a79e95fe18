import { getCurrentPages, openOnce } from '@/platform/pages'
import { getStorage } from '@/platform/storage'

const majorsPage = 'packages/course/views/majors/newMajors'

/** The tab asked for while the guide of a first start was still to be seen. */
let postponed: 1 | 2 | undefined

/** Opens the major selection page, unless it is open already. The guide comes first. */
export function openMajorSelection(active: 1 | 2 = 2) {
  const pages = getCurrentPages()
  if (!getStorage('startFlag') && pages[0]?.route === 'views/homes/home/home') postponed = active
  else if (!pages.some((page) => page.route === majorsPage))
    void openOnce(`/${majorsPage}?active=${active}`)
}

/** For the end of the guide, and for a first start without one. */
export function openPostponedSelection() {
  if (postponed) openMajorSelection(postponed)
  postponed = undefined
}
