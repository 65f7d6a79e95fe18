import { demoPassword } from '../../../demo/data/members'
import type { Phone } from '../phone'

export const loginPage = '/packages/shop/pages/users/login/index'

/** Signs in on the login page, once that has opened. */
export async function signIn({ at, fill, tap }: Phone, account = 'xiaoman') {
  await at(loginPage)
  await fill('请输入账号/手机号', account)
  await fill('请输入密码', demoPassword)
  await tap('立即登录')
  await tap('同意并登录')
}
