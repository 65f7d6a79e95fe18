import type { PhonePlugins } from '../../src/platform/phonePlugins'
import { standIn } from './standIn'

/** One WeChat and one Apple account. The demo school recognises them once they are bound. */
export const oauth: PhonePlugins['oauth'] = {
  offersApple: true,
  async wechatCode() {
    await standIn('微信登录', '这里代替微信的授权页面')
    return 'demo-wechat'
  },
  async appleSignIn() {
    await standIn('Apple 登录', '这里代替 Apple 的登录页面')
    return { openId: 'demo-apple', email: 'apple@demo.example', identityToken: 'demo' }
  },
}
