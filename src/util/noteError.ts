import { logger } from './logger'

const log = logger('util/noteError')

const kindsOfMistakes = [TypeError, ReferenceError, RangeError]
/** Browsers also call it a TypeError if a file or an answer did not arrive. */
const didNotArrive =
  /^(failed to fetch|load failed|importing a module|the network|the internet|cancelled)/i

const isOurMistake = (cause: unknown) =>
  kindsOfMistakes.some((kind) => cause instanceof kind) &&
  !didNotArrive.test((cause as Error).message)

const noted = new WeakSet<object>()

/**
 * The learner only reads that something failed, so this writes the reason to the console. However
 * many places handle the same error, it stands there once.
 */
export function noteError(cause: unknown) {
  if (typeof cause === 'object' && cause !== null) {
    if (noted.has(cause)) return
    noted.add(cause)
  }
  log[isOurMistake(cause) ? 'error' : 'warn'](cause)
}

/** Settles as the step does, and notes the reason if that fails. */
export async function withTrace<Answer>(step: () => Promise<Answer> | Answer) {
  try {
    return await step()
  } catch (reason) {
    noteError(reason)
    throw reason
  }
}
