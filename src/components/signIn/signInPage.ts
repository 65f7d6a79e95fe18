import { onPageUnload } from '@/platform/pages'
import { resetSignInGuard } from '@/request/signInGuard'

const settleTime = 500

/**
 * What every sign-in page does: once it is open, and once it has gone, the next refused call may
 * ask for sign-in again. The timer outlives the page.
 */
export function useSignInPage() {
  setTimeout(resetSignInGuard, settleTime)
  onPageUnload(resetSignInGuard)
}
