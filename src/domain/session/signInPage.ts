import { getCurrentPages, onPageReady, onPageShow, onPageUnload, usePage } from '@/platform/pages'
import { isReload } from '@/platform/runtime'
import { resetSignInGuard, restSignInGuard } from '@/request/signIn/signInGuard'
import { useRootStore } from '@/store'
import { forgetSignIn } from '@/store/storedSignIn'
import { leaveSignInPage } from './signInFromHome'

const settleTime = 500

/** What every sign-in page does: once it is open, the next refused call may ask for sign-in again. */
export function useSignInPage() {
  const store = useRootStore()
  const page = usePage()
  onPageReady(() => {
    // The reload came between a sign-in and its end.
    if (store.isLogin && isReload() && getCurrentPages().length === 1) void leaveSignInPage(page)
  })
  const wasGuest = !store.isLogin
  onPageShow(() => {
    // The learner returns from another window, in which they have signed in.
    if (wasGuest && store.isLogin) void leaveSignInPage(page)
  })
  const opening = setTimeout(resetSignInGuard, settleTime)
  onPageUnload(() => {
    clearTimeout(opening)
    if (store.isLogin) resetSignInGuard()
    else {
      restSignInGuard()
      // A token whose member has not been loaded yet: the sign-in was given up.
      forgetSignIn()
    }
  })
}
