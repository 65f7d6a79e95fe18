import { computed, watch } from 'vue'
import { getNotData } from '@/domain/agreement/agreementApi'
import { entriesOf } from '@/domain/agreement/entriesOf'
import { shopUserApi } from '@/domain/session/shopUser'
import { definePageModule } from '@/platform/pages'
import { quiet } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { momentOfAsking } from '@/store/sums'

export const meModule = definePageModule('meModule', () => {
  const store = useRootStore()
  const unsigned = loadable(() => getNotData({ userId: store.uid }, quiet), {
    initial: [],
    read: entriesOf,
    tells: false,
  })
  watch(() => store.uid, unsigned.clear, { flush: 'sync' })

  return {
    /** The former list stays while the next is on its way, so that the dot does not blink. */
    notList: computed(() => (unsigned.failure ? [] : unsigned.content)),
    getNotData: () => store.isLogin && unsigned.load(),

    async renewMember() {
      const { uid } = store
      if (!uid) return
      const asked = momentOfAsking()
      const answer = await shopUserApi.getUserInfo().catch(() => undefined)
      // A late answer must not bring back a member who has signed out meanwhile.
      if (answer?.data && store.uid == uid) store.setUserInfo(answer.data, asked)
    },
  }
})
