import { modal } from '@/platform/feedback'
import { failureOf, isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'

/** Asks before a step that cannot be taken back. */
export const isSure = (content: string) => modal({ content, confirmColor: '#f55850' })

/**
 * Whether the shop has agreed. Where it has not, the reason shows. It may have taken the step without
 * being heard, or refuse it because it was taken before: `findOut` asks how things stand.
 */
export const isAgreed = (call: Promise<unknown>, findOut?: (isUnheard: boolean) => unknown) =>
  call.then(
    () => true,
    async (reason) => {
      tellFailure(reason)
      if (failureOf(reason).kind !== 'signedOut') await findOut?.(isUnheard(reason))
      return false
    },
  )
