import { onPageUnload } from '@/platform/pages'
import { resetSignInGuard, restSignInGuard } from '@/request/signIn/signInGuard'
import { useRootStore } from '@/store'

const settleTime = 500

/** What every sign-in page does: once it is open, the next refused call may ask for sign-in again. */
export function useSignInPage() {
  const store = useRootStore()
  const opening = setTimeout(resetSignInGuard, settleTime)
  onPageUnload(() => {
    clearTimeout(opening)
    if (store.isLogin) resetSignInGuard()
    else restSignInGuard()
  })
}
