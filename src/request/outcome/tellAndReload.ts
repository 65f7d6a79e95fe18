import { isUnheard } from './failure'
import { tellFailure } from './tellFailure'

/**
 * For a request that may safely be repeated. It may have taken effect without an answer, so the
 * page reloads.
 */
export const tellAndReload = (reload: () => unknown) => (reason: unknown) => {
  tellFailure(reason)
  if (isUnheard(reason)) void reload()
}
