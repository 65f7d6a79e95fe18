import { setStorage } from '@/platform/storage'
import { useShopStore } from '@/store/shop'

/** Some ways of signing in give a token alone. What an earlier one left must not renew it. */
export function takeShopToken(token: string) {
  // Also where this window knows of none: another one may have stored it.
  setStorage('refresh_token', null)
  useShopStore().LOGIN({ token })
}
