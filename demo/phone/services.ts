import type { PhonePlugins } from '../../src/platform/phonePlugins'
import { standIn } from './standIn'

/** The messaging service's question whether it may send a message. */
export const messages: PhonePlugins['messages'] = {
  requestConsent: () => standIn('订阅消息', '这里代替手机询问是否接收通知'),
}

/** This camera only ever sees the code of a school with a branch. */
export const scanner: PhonePlugins['scanner'] = {
  async scan() {
    await standIn('扫一扫', '镜头前是远帆教育的二维码')
    return 'https://learn.example/app?orgDeptId=705'
  },
}
