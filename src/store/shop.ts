import { defineStore } from 'pinia'
import { isIos } from '@/platform/device'
import { getStorage, setStorage } from '@/platform/storage'
import { useRootStore } from '.'
import type { Id } from './types'

/** The shop's own part of the sign-in, and what its pages share. */
export const useShopStore = defineStore('app', {
  state: () => ({
    token: getStorage<string>('token') || '',
    uid: '' as Id,
    chatUrl: '',
    systemPlatform: isIos() ? 'ios' : '',
    productType: 'normal',
    backgroundColor: '',
    homeActive: '',
    home: '',
    device: '',
    theme: '',
    color: '',
    /** Promoter whose link opened the app; sign-ins and orders name them. */
    spread: 0 as Id,
    /** Page that a shared group-buy or seckill leads to. */
    openPages: '',
  }),
  getters: {
    /** Height of the bar that the goods pages draw, in layout units. */
    navHeight(): number {
      const { statusBarHeight, windowWidth } = useRootStore().systemInfo
      return (statusBarHeight * 750) / windowWidth + 91
    },
  },
  actions: {
    LOGIN({ token }: { token: string }) {
      this.token = token
      setStorage('token', token)
    },
    LOGOUT() {
      this.token = ''
      this.uid = ''
    },
    SETUID(uid: Id) {
      this.uid = uid
    },
    UPDATE_LOGIN(token: string) {
      this.token = token
    },
    PRODUCT_TYPE(type: string) {
      this.productType = type
    },
    /** Shows a new balance without loading the member again. */
    changInfo({ amount1, amount2 }: { amount1: string; amount2: unknown }) {
      const root = useRootStore()
      root.userInfo = { ...root.userInfo, [amount1]: amount2 }
    },
  },
})
