import { doubtAbout } from '@/request/doubt'
import { isUnheard } from '@/request/failure'
import { tellFailure } from '@/request/tellFailure'

/** For a call that does no harm twice. The shop may have acted unheard, so the page asks anew. */
export const tellAndReload = (reload: () => unknown) => (reason: unknown) => {
  tellFailure(reason)
  if (isUnheard(reason)) void reload()
}

/**
 * For a call that must not go out twice. After one that was not heard, `lookUp` asks the shop for
 * what it would have made: at once, and before every new try until the shop has answered.
 */
export async function doneOnce<Made>(
  matter: string,
  call: () => Promise<Made>,
  lookUp: () => Promise<Made | undefined | false>,
): Promise<Made> {
  const doubt = doubtAbout<true>(matter)
  const findOut = () =>
    doubt
      .findOut(lookUp)
      .catch((reason) => Promise.reject(isUnheard(reason) ? '结果尚未确认，请稍后再试' : reason))
  return (
    (await findOut()) ||
    doubt
      .during(true, call)
      .catch(async (reason) => (isUnheard(reason) && (await findOut())) || Promise.reject(reason))
  )
}
