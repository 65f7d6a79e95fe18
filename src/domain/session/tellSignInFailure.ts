import { toast } from '@/platform/feedback'
import { failureOf } from '@/request/outcome/failure'

/** On a sign-in page no other one opens: unlike `tellFailure`, this leaves no reason to it. */
export const tellSignInFailure = (cause: unknown) => toast(failureOf(cause).reason)
