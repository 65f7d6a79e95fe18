/*
 * Holds what the current member can still sign, loaded on demand for the store's user id, and
 * passes on the renewal of the member. The list is emptied when the user id changes, and reads as
 * empty after a failed load.
 */
import { computed, watch } from 'vue'
import { getNotData } from '@/domain/agreement/agreementApi'
import { entriesOf } from '@/domain/agreement/entriesOf'
import { isSignable } from '@/domain/agreement/signable'
import { renewMember } from '@/domain/session/renewMember'
import { definePageModule } from '@/platform/pages'
import { quiet } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { writeDate } from '@/util/writeDate'

export const meModule = definePageModule('meModule', () => {
  const store = useRootStore()
  const unsigned = loadable(() => getNotData({ userId: store.uid }, quiet), {
    initial: [],
    read: entriesOf,
    tells: false,
  })
  // Runs synchronously, so that no code can read the previous member's entries once the id has
  // changed.
  watch(() => store.uid, unsigned.clear, { flush: 'sync' })

  return {
    /**
     * What can still be signed. Keeps the previous list while the next one loads, so that the dot does
     * not blink.
     */
    notList: computed(() => {
      const today = writeDate(Date.now())
      return unsigned.failure ? [] : unsigned.content.filter((entry) => isSignable(entry, today))
    }),
    // Returns false, without a request, when nobody is signed in.
    getNotData: () => store.isLogin && unsigned.load(),
    renewMember,
  }
})
