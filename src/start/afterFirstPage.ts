import { watch } from 'vue'
import { welcomeMouse } from '@/platform/mouse/welcomeMouse'
import { keepThinBlanksOut } from '@/platform/screen/thinBlanks'
import { useRootStore } from '@/store'
import { fetchCodeAhead } from './codeAhead'
import { creditCoins } from './creditCoins'
import { lookAfterDownloads } from './downloads'
import { keepAppOnPhone } from './keepAppOnPhone'
import { sendWhatIsOwed } from './sendWhatIsOwed'
import { tellIfNothingIsKept } from './withoutStorage'

/** Everything that has to run at each start, but must not delay the first page. */
export function afterFirstPage() {
  welcomeMouse()
  keepThinBlanksOut()
  // Owed requests wait for their member, who may only sign in again later.
  watch(() => useRootStore().uid, sendWhatIsOwed, { immediate: true })
  watch(() => useRootStore().uid, creditCoins, { immediate: true })
  tellIfNothingIsKept()
  void lookAfterDownloads()
  keepAppOnPhone()
  fetchCodeAhead()
}
