/*
 * Signs a learner in by password or by SMS code, with one shared sequence for both. An attempt
 * settles the branch, checks the fields, asks for consent, sends the request, and then either
 * enters the app or handles the refusal. The fields, the consent and the account check are
 * returned too, so forms can bind to them.
 */
import { reactive, ref, toRefs } from 'vue'
import { enter } from '@/domain/session/enter'
import { useConsent } from '@/domain/session/form/consent'
import { passwordFormMistake, smsFormMistake } from '@/domain/session/form/formMistakes'
import { passwordGrant, smsGrant } from '@/domain/session/grants'
import { login } from '@/domain/session/login'
import { takeRefusal } from '@/domain/session/takeRefusal'
import { tellSignInFailure } from '@/domain/session/tellSignInFailure'
import { takeWaitingAccount } from '@/domain/session/wechat'
import { toast } from '@/platform/feedback'
import type { OpenPage } from '@/platform/pages'
import { firstOfBurst } from '@/util/firstOfBurst'
import { oneAtATime } from '@/util/oneAtATime'
import { useAccountCheck } from './accountCheck'
import { followRefusedAccount } from './refusedAccount'

/** The ways to sign in: the field besides the account, the check of both, and the request. */
const ways = {
  password: { secret: 'password', mistake: passwordFormMistake, grant: passwordGrant },
  sms: { secret: 'captcha', mistake: smsFormMistake, grant: smsGrant },
} as const

export function useSignIn(page: OpenPage) {
  const fields = reactive({ account: '', password: '', captcha: '' })
  /** Identifies the WeChat account that the next sign-in binds. */
  const authKey = ref(takeWaitingAccount())
  /** Whether the popup shows that asks whose WeChat account this is. */
  const isPhoneBox = ref(false)
  const consent = useConsent()
  const check = useAccountCheck(toRefs(fields).account)
  followRefusedAccount(toRefs(fields).account)
  const { isBusy, alone } = oneAtATime()

  async function signIn(way: keyof typeof ways): Promise<void> {
    const { secret, mistake, grant } = ways[way]
    // Wait here first: lacksChoice() and branch() below read from this check, which depends on the
    // typed account.
    await check.upToDate()
    if (check.lacksChoice()) {
      // The popup would cover the choice of the branch.
      isPhoneBox.value = false
      return toast('请选择分校')
    }
    const message = mistake(fields.account, fields[secret])
    if (message) return toast(message)
    // This attempt ends here. The callback goes through `send`, so the branch and the fields are
    // checked again from the start.
    if (!consent.isAgreement) return void consent.before(() => send(way))
    isPhoneBox.value = false
    const asked = grant(fields.account, fields[secret], authKey.value)
    const answer = await login(asked, { branch: check.branch(), page })
    if (!answer) return
    if (answer.access_token) return enter(answer, page)
    // Only the secret of the way in use is emptied, for example `captcha` after an SMS attempt;
    // the account stays for another try.
    fields[secret] = ''
    takeRefusal(answer)
  }

  // Failures are caught inside, since callers such as the consent callback do not handle a
  // rejection.
  const send = alone((way: keyof typeof ways) => signIn(way).catch(tellSignInFailure))

  return {
    fields,
    authKey,
    isPhoneBox,
    consent,
    check,
    isSigningIn: isBusy,
    submit: firstOfBurst(() => send('password')),
    loginMobile: firstOfBurst(() => send('sms')),
  }
}
