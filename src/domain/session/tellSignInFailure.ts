import { toast } from '@/platform/feedback'
import { failureOf } from '@/request/outcome/failure'

/** Always shows the reason. `tellFailure` leaves some to the login page, which is open already. */
export const tellSignInFailure = (cause: unknown) => toast(failureOf(cause).reason)
