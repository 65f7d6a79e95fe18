import { watch } from 'vue'
import { welcomeMouse } from '@/platform/mouse/welcomeMouse'
import { useRootStore } from '@/store'
import { fetchCodeAhead } from './codeAhead'
import { creditCoins } from './creditCoins'
import { lookAfterDownloads } from './downloads'
import { keepAppOnPhone } from './keepAppOnPhone'
import { sendWhatIsOwed } from './sendWhatIsOwed'
import { tellIfNothingIsKept } from './withoutStorage'

/** What has to happen at every start, and must not keep the first page waiting. */
export function afterFirstPage() {
  welcomeMouse()
  // What is owed waits for its member, who may only now have signed in again.
  watch(() => useRootStore().uid, sendWhatIsOwed, { immediate: true })
  watch(() => useRootStore().uid, creditCoins, { immediate: true })
  tellIfNothingIsKept()
  void lookAfterDownloads()
  keepAppOnPhone()
  fetchCodeAhead()
}
