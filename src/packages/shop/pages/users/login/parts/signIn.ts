import { enter } from '@/domain/session/enter'
import { toast } from '@/platform/feedback'
import type { OpenPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { Tips } from '@/platform/tips'
import { login } from '@/domain/session/login'
import type { TokenAnswer } from '@/store/api/token'
import { useRootStore } from '@/store'
import { firstOfBurst } from '@/util/firstOfBurst'
import { oneAtATime } from '@/util/oneAtATime'

const deviceLimitReached = 10406

/** One way of signing in: what must be filled in, what is asked, and what a refusal clears. */
interface Way {
  mistake: () => string
  grant: () => Record<string, unknown>
  clearSecret: () => void
}

export function useSignIn(page: OpenPage, settled: () => Promise<void>, onReady: () => void) {
  const { isBusy, alone } = oneAtATime()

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
    firstOfBurst(alone(() => signIn(way).catch((reason) => Tips({ title: reason }))))

  return { isSigningIn: isBusy, by }
}
