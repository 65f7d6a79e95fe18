import { toast } from '@/platform/feedback'
import { failureOf } from './failure'

/**
 * Shows why a request failed, on pages that have no place for it. A needed sign-in shows no
 * message, because the login page opens.
 */
export function tellFailure(cause: unknown) {
  const { kind, reason } = failureOf(cause)
  if (kind !== 'signedOut') toast(reason)
}
