import { useConsent } from '@/domain/session/form/consent'
import { enter } from '@/domain/session/enter'
import { toast } from '@/platform/feedback'
import type { OpenPage } from '@/platform/pages'
import { login } from '@/domain/session/login'
import { takeRefusal } from '@/domain/session/takeRefusal'
import { tellSignInFailure } from '@/domain/session/tellSignInFailure'
import type { Id } from '@/store/types'
import { firstOfBurst } from '@/util/firstOfBurst'
import { oneAtATime } from '@/util/oneAtATime'

/** One way of signing in: its check of the form, its request, and what to clear after a refusal. */
interface Way {
  mistake: () => string
  grant: () => Record<string, unknown>
  branch: () => Id | null | undefined
  clearSecret: () => void
}

export function useSignIn(page: OpenPage, settled: () => Promise<void>, onReady: () => void) {
  const { isBusy, alone } = oneAtATime()
  const consent = useConsent()

  async function signIn(way: Way): Promise<void> {
    const { mistake, grant, branch, clearSecret } = way
    await settled()
    const message = mistake()
    if (message) return toast(message)
    if (!consent.isAgreement) return void consent.before(() => send(way))
    onReady()
    const answer = await login(grant(), { branch: branch(), page })
    if (!answer) return
    if (answer.access_token) return enter(answer, page)
    clearSecret()
    takeRefusal(answer)
  }

  const send = alone((way: Way) => signIn(way).catch(tellSignInFailure))

  return {
    isSigningIn: isBusy,
    consent,
    /** Signs in only once for a burst of taps, and ignores taps while the request is pending. */
    by: (way: Way) => firstOfBurst(() => send(way)),
  }
}
