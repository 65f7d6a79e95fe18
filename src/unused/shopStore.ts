/*
 * Fields and setters of the shop's store that were agreed for this client. Nothing uses them.
 */
import { computed, reactive, toRefs } from 'vue'
import { isIos } from '@/platform/system'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

export function unusedInShopStore(shop: { token: string; uid: Id }) {
  const state = reactive({
    systemPlatform: isIos() ? 'ios' : '',
    backgroundColor: '',
    homeActive: '',
    home: '',
    device: '',
    theme: '',
    color: '',
    /** The page that a shared group buy or seckill opens. */
    openPages: '',
  })

  return {
    ...toRefs(state),
    /** The height of the bar that the goods pages draw, in layout units. */
    navHeight: computed(() => {
      const { statusBarHeight, windowWidth } = useRootStore().systemInfo
      return (statusBarHeight * 750) / windowWidth + 91
    }),
    LOGOUT: () => void Object.assign(shop, { token: '', uid: '' }),
    UPDATE_LOGIN: (token: string) => void (shop.token = token),
  }
}
