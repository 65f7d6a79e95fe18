import { useShopStore } from '@/store/shop'
import { forgetSignIn } from '@/store/storedSignIn'

/** Some ways of signing in give a token alone. */
export function takeShopToken(token: string) {
  forgetSignIn()
  useShopStore().LOGIN({ token })
}
