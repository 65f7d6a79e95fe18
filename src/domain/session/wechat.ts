import { config } from '@/config'
import { isIos } from '@/platform/system'
import { toast } from '@/platform/feedback'
import { closePage, isOpen, type OpenPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { pushClientId } from '@/platform/vendors/push'
import { wechatCode } from '@/platform/vendors/signIn'
import { login } from './login'
import { enter } from './enter'
import { reportPromoter } from './reportPromoter'
import { tellSignInFailure } from './tellSignInFailure'

/** The key of a new WeChat account that the next sign-in page binds. */
let waitingAccount = ''

/**
 * Hands the account over to the sign-in page that opens next. No address contains the key: anybody
 * could send a link with their own, and get into the account of whoever signs in with it.
 */
export const handOverAccount = (key: string) => void (waitingAccount = key)

export function takeWaitingAccount() {
  const key = waitingAccount
  waitingAccount = ''
  return key
}

const grant = (code: string) => ({
  grant_type: 'wechat',
  scope: 'server',
  wechat_type: '1',
  code,
  tokenType: isIos() ? '5' : '6',
  appId: isIos() ? config.appId : '',
  appPackageName: isIos() ? '' : config.packageName,
  cid: pushClientId(),
})

/** Resolves with undefined if WeChat gave no code. */
async function askForGrant(page: OpenPage) {
  const code = await wechatCode().catch(() => undefined)
  return code ? login(grant(code), { page }) : undefined
}

/** Signs in with the phone's WeChat. For an account without a member, the answer contains a key. */
export async function signInWithWeChat(page: OpenPage, onNewAccount: (key: string) => void) {
  try {
    const answer = await underMask('登录中', () => askForGrant(page))
    if (!isOpen(page)) return
    if (!answer) return toast('登录失败', { duration: 2000 })
    if (answer.access_token) {
      await enter(answer, page, reportPromoter)
    } else if (answer.data?.type === 'register') {
      onNewAccount(answer.data.key ?? '')
    } else {
      toast(answer.msg || '登录失败', { icon: 'error' })
      await closePage(page)
    }
  } catch (reason) {
    tellSignInFailure(reason)
  }
}
