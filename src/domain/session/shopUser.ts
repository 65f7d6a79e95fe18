import type { Id, UserInfo } from '@/store/types'
import { requestShop } from '@/request/shop/requestShop'

export interface PhoneCode {
  phone: string
  captcha: string
}

/** The member's account at the shop. Every call rejects with a text to show. */
export const shopUserApi = {
  getUserInfo: () => requestShop.get<UserInfo>('user'),
  userEdit: (profile: { nickname: string; avatar?: string; phone?: string }) =>
    requestShop.post('user/edit', profile),
  /** Says which promoter brought the member. Its refusal asks no guest to sign in. */
  spread: (spreadPid: Id) => requestShop.get('user/spread', { spreadPid }, { noVerify: true }),
  getCodeApi: () => requestShop.get<{ key: string }>('user/code-key'),
}

export interface AppleAccount {
  openId: string
  email: string
  identityToken: string
}

export const shopMiscApi = {
  appleLogin: (account: AppleAccount) =>
    requestShop.post<{ token: string; user_id: Id }>('login/apple', { ...account }),
  /** Signs in by phone and binds the WeChat account that waits under `key`. */
  getUserPhone: (data: PhoneCode & { type: 'iosWx' | 'androidWx'; key: string }) =>
    requestShop.post<{ token: string; uid: Id }>('login/phone', { ...data }),
  /** Gives the signed-in member a phone number. */
  iosBinding: (data: PhoneCode) => requestShop.post('user/phone/bind', { ...data }),
}

export interface AppVersion {
  androidAddress: string
  iosAddress: string
  appVersion: string
  openUpgrade: string
}

export const shopPublicApi = {
  /** Proves that the member still holds the current phone. */
  bindingVerify: (data: PhoneCode) => requestShop.post('user/phone/verify', { ...data }),
  bindingPhone: (data: PhoneCode) => requestShop.post('user/phone/change', { ...data }),
  getAppVersion: () => requestShop.get<AppVersion>('app-version'),
}
