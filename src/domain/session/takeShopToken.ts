import { setStorage } from '@/platform/storage'
import { useShopStore } from '@/store/shop'

/** Some ways of signing in give a token alone. What an earlier one left must not renew it. */
export function takeShopToken(token: string) {
  for (const key of ['refresh_token', 'expires_in', 'refresh_token_expires_in'])
    setStorage(key, null)
  useShopStore().LOGIN({ token })
}
