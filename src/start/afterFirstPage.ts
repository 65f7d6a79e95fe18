import { loadPageList } from '@/components/frame/loadPage'
import { lookAfterDownloads } from './downloads'
import { keepAppOnPhone } from './keepAppOnPhone'
import { sendWhatIsOwed } from './sendWhatIsOwed'

/** Until the first page's own answers and pictures have had the line, in milliseconds. */
const lull = 800

/** What has to happen at every start, and must not keep the first page waiting. */
export function afterFirstPage() {
  void sendWhatIsOwed()
  void lookAfterDownloads()
  keepAppOnPhone()
  // A page that needs the list asks for it again, and says when it does not come.
  setTimeout(() => loadPageList().catch(() => {}), lull)
}
