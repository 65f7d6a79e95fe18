import { callShop } from '@/request/shop/callShop'
import type { Id, UserInfo } from '@/store/types'

export interface PhoneCode {
  phone: string
  captcha: string
}

/** The member's account at the shop. Failed requests reject with a `Failure`. */
export const shopUserApi = {
  getUserInfo: () => callShop<UserInfo>('getUserInfo'),
  userEdit: (profile: { nickname: string; avatar?: string; phone?: string }) =>
    callShop('userEdit', profile),
  /** Reports which promoter brought the member. A refusal does not make a guest sign in. */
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
  /** Signs in by phone, and binds the WeChat account that is waiting under `key`. */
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
  /** Proves that the member still has the current phone number. */
  bindingVerify: (data: PhoneCode) => callShop('bindingVerify', data),
  bindingPhone: (data: PhoneCode) => callShop('bindingPhone', data),
  getAppVersion: () => callShop<AppVersion>('getAppVersion'),
}
