import { askForModel, readSystemInfo } from '@/platform/device'
import { isIos } from '@/platform/system'
import { pushClientId } from '@/platform/vendors/push'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { phoneOrOther } from '@/util/phone'

// The page of a sign-in loads this file, so the answer is there before anybody has typed anything.
askForModel().catch(() => {})

/** What the token service needs to know about the device, for every kind of sign-in. */
function ofThisDevice() {
  const { deviceId, model, system } = readSystemInfo()
  return {
    identity: 1,
    scope: 'server',
    lockOrgId: useRootStore().lockOrgId,
    deviceId,
    deviceName: `${model}-${system}`,
    spreadPid: useShopStore().spread,
    cid: pushClientId(),
  }
}

export const passwordGrant = (account: string, password: string, key: string) => ({
  ...ofThisDevice(),
  grant_type: 'password',
  userName: phoneOrOther(account),
  password: password.trim(),
  key,
  tokenType: isIos() ? '5' : '6',
  loginType: 2,
  platformType: 1,
})

export const smsGrant = (phone: string, code: string, key: string) => ({
  ...ofThisDevice(),
  grant_type: 'sms',
  phone,
  code,
  userType: 'app',
  key,
  tokenType: isIos() ? '7' : '6',
  loginType: 1,
})
