import { setStorage } from '@/platform/storage'
import { useShopStore } from '@/store/shop'

/** Some kinds of sign-in bring only a token. An earlier refresh token must not renew it. */
export function takeShopToken(token: string) {
  // Delete it even if this window knows of none, because another window may have stored one.
  setStorage('refresh_token', null)
  useShopStore().LOGIN({ token })
}
