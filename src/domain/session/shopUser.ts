import { callShop } from '@/request/shop/callShop'
import type { Id, UserInfo } from '@/store/types'

export interface PhoneCode {
  phone: string
  captcha: string
}

/** The member's account at the shop. Every call rejects with a `Failure`. */
export const shopUserApi = {
  getUserInfo: () => callShop<UserInfo>('getUserInfo'),
  userEdit: (profile: { nickname: string; avatar?: string; phone?: string }) =>
    callShop('userEdit', profile),
  /** Says which promoter brought the member. Its refusal asks no guest to sign in. */
  spread: (spreadPid: Id) => callShop('spread', { spreadPid }, { noVerify: true }),
  getCodeApi: () => callShop<{ key: string }>('getCodeApi'),
}

interface AppleAccount {
  openId: string
  email: string
  identityToken: string
}

export const shopMiscApi = {
  appleLogin: (account: AppleAccount) =>
    callShop<{ token: string; user_id: Id }>('appleLogin', account),
  /** Signs in by phone and binds the WeChat account that waits under `key`. */
  getUserPhone: (data: PhoneCode & { type: 'iosWx' | 'androidWx'; key: string }) =>
    callShop<{ token: string; uid: Id }>('getUserPhone', data),
  /** Gives the signed-in member a phone number. */
  iosBinding: (data: PhoneCode) => callShop('iosBinding', data),
}

interface AppVersion {
  androidAddress: string
  iosAddress: string
  appVersion: string
  openUpgrade: string
}

export const shopPublicApi = {
  /** Proves that the member still holds the current phone. */
  bindingVerify: (data: PhoneCode) => callShop('bindingVerify', data),
  bindingPhone: (data: PhoneCode) => callShop('bindingPhone', data),
  getAppVersion: () => callShop<AppVersion>('getAppVersion'),
}
