import { demoPassword, smsCode } from '../../../demo/data/members'
import type { Phone } from '../phone'

export const loginPage = '/packages/shop/pages/users/login/index'

/** Signs in on the login page once it has opened. */
export async function signIn({ at, fill, tap }: Phone, account = 'xiaoman') {
  await at(loginPage)
  await fill('请输入账号/手机号', account)
  await fill('请输入密码', demoPassword)
  await tap('立即登录')
  await tap('同意并登录')
}

/** Signs a new learner up on the login page once it has opened. */
export async function register({ at, fill, tap }: Phone, phone: string) {
  await at(loginPage)
  await tap('使用手机号快捷登录/注册')
  await fill('输入手机号码', phone)
  await fill('请输入验证码', smsCode)
  await tap('登录或注册')
  await tap('同意并登录')
}

/** Signs a member out and another one in on 我的, without a new start. Begins on a tab. */
export async function changeMember(phone: Phone, account: string) {
  const { at, tap, gone } = phone
  await tap('我的')
  await tap('设置')
  await tap('退出登录')
  await tap('去登录')
  await signIn(phone, account)
  await at('/views/me/me')
  await gone('去登录')
}
