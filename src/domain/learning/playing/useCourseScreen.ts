import { windowFullView } from '@/platform/screen/fullScreen'
import { onPageUnload } from '@/platform/pages'
import { announceViewer } from '../live/announceViewer'

/** What a page with a course's player asks of the phone while it is open. */
export function useCourseScreen() {
  windowFullView(3)
  onPageUnload(() => windowFullView(4))
  announceViewer()
}
