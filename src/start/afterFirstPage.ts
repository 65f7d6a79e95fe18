import { welcomeMouse } from '@/platform/mouse/welcomeMouse'
import { fetchCodeAhead } from './codeAhead'
import { lookAfterDownloads } from './downloads'
import { keepAppOnPhone } from './keepAppOnPhone'
import { sendWhatIsOwed } from './sendWhatIsOwed'

/** What has to happen at every start, and must not keep the first page waiting. */
export function afterFirstPage() {
  welcomeMouse()
  void sendWhatIsOwed()
  void lookAfterDownloads()
  keepAppOnPhone()
  fetchCodeAhead()
}
