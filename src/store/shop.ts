import { defineStore } from 'pinia'
import { reactive, toRefs, watch } from 'vue'
import { setStorage } from '@/platform/storage'
import { attempt } from '@/platform/storage/attempt'
import { storedToken } from '@/request/signIn/presentMember'
import { unusedInShopStore } from '@/unused/shopStore'
import { useRootStore } from '.'
import type { Sums } from './sums'
import type { Id } from './types'

const sharerKey = 'spread'

/** The shop's own part of the sign-in, and what its pages share. */
export const useShopStore = defineStore('app', () => {
  const state = reactive({
    /** Nothing in the app reads these two, because requests take the token from the storage. */
    token: storedToken(),
    uid: '' as Id,
    chatUrl: '',
    productType: 'normal',
    /**
     * The promoter whose link opened the app. Sign-ins name them, also after the phone has thrown
     * the page away while the learner was reading the code in a text message.
     */
    spread: (attempt(() => sessionStorage.getItem(sharerKey)) ?? 0) as Id,
  })
  // Like the school of a link, they count until the app is closed.
  watch(
    () => state.spread,
    (id) => void attempt(() => sessionStorage.setItem(sharerKey, String(id))),
    { flush: 'sync' },
  )

  return {
    ...toRefs(state),
    ...unusedInShopStore(state),

    LOGIN({ token }: { token: string }) {
      state.token = token
      setStorage('token', token)
    },
    SETUID(uid: Id) {
      state.uid = uid
    },
    PRODUCT_TYPE(type: string) {
      state.productType = type
    },
    /** Shows a new balance without reloading the member. */
    changInfo({ amount1, amount2 }: { amount1: keyof Sums; amount2: unknown }) {
      useRootStore().takeSums({ [amount1]: amount2 })
    },
  }
})
