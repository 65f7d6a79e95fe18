import { ref, shallowRef } from 'vue'
import { enter } from '@/domain/session/enter'
import { toast } from '@/platform/feedback'
import type { OpenPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { Tips } from '@/platform/tips'
import { login } from '@/domain/session/login'
import { takeRefusal } from '@/domain/session/takeRefusal'
import { firstOfBurst } from '@/util/firstOfBurst'
import { oneAtATime } from '@/util/oneAtATime'

/** One way of signing in: what must be filled in, what is asked, and what a refusal clears. */
interface Way {
  mistake: () => string
  grant: () => Record<string, unknown>
  clearSecret: () => void
}

export function useSignIn(page: OpenPage, settled: () => Promise<void>, onReady: () => void) {
  const { isBusy, alone } = oneAtATime()
  const isAgreement = ref(false)
  /** The way that waits for the learner's consent. */
  const unconsented = shallowRef<Way>()

  async function signIn(way: Way) {
    const { mistake, grant, clearSecret } = way
    await settled()
    const message = mistake()
    if (message) return toast(message)
    if (!isAgreement.value) return void (unconsented.value = way)
    onReady()
    const answer = await login(grant())
    if (answer.access_token) return enter(answer, page)
    clearSecret()
    takeRefusal(answer)
  }

  const send = alone((way: Way) => signIn(way).catch((reason) => Tips({ title: reason })))

  return {
    isSigningIn: isBusy,
    isAgreement,
    unconsented,
    /** A burst of taps signs in once, and so do taps while the answer is on its way. */
    by: (way: Way) => firstOfBurst(() => send(way)),
    async consent() {
      const way = unconsented.value
      unconsented.value = undefined
      isAgreement.value = true
      setStorage('isAgreement', true)
      if (way) await send(way)
    },
  }
}
