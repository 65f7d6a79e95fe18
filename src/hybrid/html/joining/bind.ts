/*
 * Lets a visitor sign in with an SMS code or a password, and passes the inviting user and the key
 * from the query along. Both forms end in `bind`, so they share one request and one next step.
 */
import { byId, fillSlots, onSubmit, onTap, swap, valueOf } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'
import { followWidth } from '@/hybrid/shared/rem'
import { decoded } from '@/util/decoded'
import { phoneOrOther } from '@/util/phone'
import { loadAppInfo } from './school'
import { signIn, type Credentials } from './signIn'
import { smsForm } from './smsForm'

async function bind(credentials: Credentials) {
  const isBound = await signIn(credentials, {
    ownerUserId: queryValue('userId'),
    key: queryValue('key'),
    failure: '登录失败，请稍后再试！',
  })
  // After a failure the form stays, so the visitor can try again.
  if (isBound) swap('sign-in', 'follow')
}

followWidth()
const qrcode = decoded(queryValue('qrcode'))
if (qrcode) byId<HTMLImageElement>('official-account').src = qrcode
// Not awaited, so the forms work while the name loads. Without a name, the slots stay as they are.
void loadAppInfo(({ appName }) => appName && fillSlots({ appName }))

smsForm(bind)
onSubmit('password-form', () => {
  const [userName, password] = [phoneOrOther(valueOf('account')), valueOf('password').trim()]
  if (!userName) return alert('请输入账号')
  return password ? bind({ userName, password }) : alert('请输入密码')
})
onTap('to-password', () => swap('sms-form', 'password-form'))
onTap('to-sms', () => swap('password-form', 'sms-form'))
