import { hasInjectionContext, inject } from 'vue'
import { onPageShow, pageKey } from '@/platform/pages/hooks'
import type { Failure } from '../outcome/failure'
import { presentMember } from '../signIn/presentMember'

/** What has failed for want of a member loads again when its page appears and there is one. */
export function loadAgainForMember(failure: () => Failure | undefined, load: () => unknown) {
  if (!hasInjectionContext() || !inject(pageKey, undefined)) return
  onPageShow(async () => {
    // Many pages load everything at every return. That is one request then.
    await Promise.resolve()
    if (failure()?.kind === 'signedOut' && presentMember()) void load()
  })
}
