import { ref, type Ref } from 'vue'
import { takeMember } from '@/components/signIn/takeMember'
import { toast } from '@/platform/feedback'
import { closePage, type OpenPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { Tips } from '@/platform/tips'
import { keepSession, login, type TokenAnswer } from '@/request/token'
import { useRootStore } from '@/store'
import { debounce } from '@/util/debounce'

const deviceLimitReached = 10406

/** One way of signing in: what must be filled in, what is asked, and what a refusal clears. */
export interface Way {
  mistake: () => string
  grant: () => Record<string, unknown>
  clearSecret: () => void
}

/** Takes a granted sign-in over and leaves the page, wherever it stands by then. */
export async function enter(granted: TokenAnswer, page: OpenPage) {
  keepSession(granted)
  await takeMember(granted.user_id)
  await closePage(page)
}

export function useSignIn(page: OpenPage, settled: () => Promise<void>, onReady: () => void) {
  const isSigningIn: Ref<boolean> = ref(false)

  function refused({ code, msg }: TokenAnswer) {
    if (msg) toast(msg)
    setStorage('token', null)
    setStorage('userInfo', null)
    if (code == deviceLimitReached) useRootStore().setDeviceRestrict(true)
  }

  async function signIn({ mistake, grant, clearSecret }: Way) {
    await settled()
    const message = mistake()
    if (message) return toast(message)
    onReady()
    const answer = await login(grant())
    if (answer.access_token) return enter(answer, page)
    clearSecret()
    refused(answer)
  }

  /** A burst of taps signs in once, and so do taps while the answer is on its way. */
  const by = (way: Way) =>
    debounce(() => {
      if (isSigningIn.value) return
      isSigningIn.value = true
      void signIn(way)
        .catch((reason) => Tips({ title: reason }))
        .finally(() => (isSigningIn.value = false))
    })

  return { isSigningIn, by }
}
