import { toLogin } from '@/domain/session/guard/toLogin'
import { hostRequests } from '@/request/road/host'
import type { RootStore } from '@/store'
import { showLoadingCustom } from '@/store/smallLoader'

/** Lets the request layers reach the store, which they must not import: it is built on them. */
export function connectRequests(store: RootStore) {
  hostRequests({
    showLoader: showLoadingCustom,
    renewSignIn: () => store.refreshToken(),
    signOut: () => store.clearUserInfo(),
    askForSignIn: (service) => (service === 'shop' ? toLogin() : store.setLoginModal()),
  })
}
