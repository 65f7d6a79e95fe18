import { toast } from '@/platform/feedback'
import { setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import type { TokenAnswer } from '@/store/api/token'

const deviceLimitReached = 10406

/** Says why the token service granted no sign-in, and forgets what was left of an earlier one. */
export function takeRefusal({ code, msg }: TokenAnswer) {
  if (msg) toast(msg)
  setStorage('token', null)
  setStorage('userInfo', null)
  if (code == deviceLimitReached) useRootStore().setDeviceRestrict(true)
}
