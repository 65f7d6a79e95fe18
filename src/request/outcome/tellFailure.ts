import { toast } from '@/platform/feedback'
import { failureOf } from './failure'

/** Says why a call failed, where the page has no place for it. The login page speaks for itself. */
export function tellFailure(cause: unknown) {
  const { kind, reason } = failureOf(cause)
  if (kind !== 'signedOut') toast(reason)
}
