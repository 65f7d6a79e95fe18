import { defineStore } from 'pinia'
import { reactive, toRefs } from 'vue'
import { setStorage } from '@/platform/storage'
import { storedToken } from '@/request/signIn/presentMember'
import { unusedInShopStore } from '@/unused/shopStore'
import { useRootStore } from '.'
import type { Sums } from './sums'
import type { Id } from './types'

/** The shop's own part of the sign-in, and what its pages share. */
export const useShopStore = defineStore('app', () => {
  const state = reactive({
    /** Nothing in the app reads these two, because requests take the token from the storage. */
    token: storedToken(),
    uid: '' as Id,
    chatUrl: '',
    productType: 'normal',
    /** The promoter whose link opened the app. Sign-ins and orders name them. */
    spread: 0 as Id,
  })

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
