import { toLogin } from '@/store/loginPage'
import { hostRequests } from '@/request/road/host'
import type { RootStore } from '@/store'
import { endSignIn } from '@/store/actions/endSignIn'
import { showLoadingCustom } from '@/store/smallLoader'

/** Gives the request layers access to the store. It is built on them, so they cannot import it. */
export function connectRequests(store: RootStore) {
  hostRequests({
    showLoader: showLoadingCustom,
    renewSignIn: () => store.refreshToken(),
    signOut: () => endSignIn(store),
    askForSignIn: toLogin,
  })
}
