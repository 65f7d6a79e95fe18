import { toLogin } from '@/domain/session/guard/toLogin'
import { hostRequests } from '@/request/road/host'
import type { RootStore } from '@/store'
import { showLoadingCustom } from '@/store/smallLoader'

/** Gives the request layers access to the store. It is built on them, so they cannot import it. */
export function connectRequests(store: RootStore) {
  hostRequests({
    showLoader: showLoadingCustom,
    renewSignIn: () => store.refreshToken(),
    signOut: () => store.clearUserInfo(),
    askForSignIn: (service) => (service === 'shop' ? toLogin() : store.setLoginModal()),
  })
}
