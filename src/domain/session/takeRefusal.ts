import { toast } from '@/platform/feedback'
import { setStorage } from '@/platform/storage'
import { presentMember } from '@/request/signIn/presentMember'
import { useRootStore } from '@/store'
import type { TokenAnswer } from '@/store/api/token'
import { forgetSignIn } from '@/store/storedSignIn'

const deviceLimitReached = 10406

/** Says why the token service refused a sign-in, and deletes what is left of an earlier one. */
export function takeRefusal({ code, msg }: TokenAnswer) {
  if (msg) toast(msg)
  forgetSignIn()
  if (presentMember()) setStorage('userInfo', null)
  if (code == deviceLimitReached) useRootStore().setDeviceRestrict(true)
}
