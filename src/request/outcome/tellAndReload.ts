import { isUnheard } from './failure'
import { tellFailure } from './tellFailure'

/** For a call that does no harm twice. The service may have acted unheard, so the page asks anew. */
export const tellAndReload = (reload: () => unknown) => (reason: unknown) => {
  tellFailure(reason)
  if (isUnheard(reason)) void reload()
}
