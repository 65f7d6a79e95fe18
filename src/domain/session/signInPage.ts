import { getCurrentPages, onPageReady, onPageShow, onPageUnload, usePage } from '@/platform/pages'
import { isReload } from '@/platform/runtime'
import { storedToken } from '@/request/signIn/presentMember'
import { resetSignInGuard, restSignInGuard } from '@/request/signIn/signInGuard'
import { useRootStore } from '@/store'
import { forgetSignIn } from '@/store/storedSignIn'
import { leaveSignInPage } from './signInFromHome'

const settleTime = 500

/** Shared by all sign-in pages. Once one is open, refused requests may ask for a sign-in again. */
export function useSignInPage() {
  const store = useRootStore()
  const page = usePage()
  onPageReady(() => {
    // The learner reloaded after the sign-in, but before the page had closed.
    if (store.isLogin && isReload() && getCurrentPages().length === 1) void leaveSignInPage(page)
  })
  const wasGuest = !store.isLogin
  const formerToken = storedToken()
  onPageShow(() => {
    // The learner has signed in in another window.
    if (wasGuest && store.isLogin) void leaveSignInPage(page)
  })
  const opening = setTimeout(resetSignInGuard, settleTime)
  onPageUnload(() => {
    clearTimeout(opening)
    if (store.isLogin && storedToken() !== formerToken) return resetSignInGuard()
    restSignInGuard()
    // If there is a token but no member yet, the learner has cancelled the sign-in.
    if (!store.isLogin) forgetSignIn()
  })
}
