import { modal } from '@/platform/feedback'
import { failureOf, isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'

/** Asks the learner before a step that cannot be undone. */
export const isSure = (content: string) => modal({ content, confirmColor: '#f55850' })

/**
 * Whether the shop has agreed. If not, the reason shows. The shop may have taken the step without
 * an answer, or refuse it because it was taken before, so `findOut` reloads the order.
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
