import { windowFullView } from '@/platform/screen/fullScreen'
import { onPageUnload } from '@/platform/pages'
import { announceViewer } from '../live/announceViewer'

/** How a page with a course player uses the phone's screen while it is open. */
export function useCourseScreen() {
  windowFullView(3)
  onPageUnload(() => windowFullView(4))
  announceViewer()
}
