import { reactive, ref, toRefs } from 'vue'
import {
  passwordFormMistake,
  phoneMistake,
  smsFormMistake,
} from '@/domain/session/form/formMistakes'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { useAccountCheck } from './accountCheck'
import { followRefusedAccount } from './refusedAccount'
import { forms } from './forms'
import { passwordGrant, smsGrant } from '@/domain/session/grants'
import { useRecovery } from './recovery'
import { useSignIn } from './signIn'
import { useSmsCode } from './smsCode'

/** What the forms of the login page share with its popup. */
export const loginModule = definePageModule('loginModule', (page) => {
  const wanted = Number(page.query.type)
  const current = ref(Object.values(forms).includes(wanted) ? wanted : forms.password)
  const fields = reactive({ account: '', password: '', captcha: '' })
  /** Identifies the WeChat account that the next sign-in binds. */
  const authKey = ref(page.query.authKey ?? '')
  const isPhoneBox = ref(false)

  const check = useAccountCheck(toRefs(fields).account)
  const sms = useSmsCode()
  const signIn = useSignIn(page, check.upToDate, () => (isPhoneBox.value = false))
  const { consent } = signIn
  followRefusedAccount(toRefs(fields).account)

  function branchMistake() {
    if (!check.isShowSelect.value || check.value.value) return ''
    // The popup would cover the choice of the branch.
    isPhoneBox.value = false
    return '请选择分校'
  }
  const submit = signIn.by({
    mistake: () => branchMistake() || passwordFormMistake(fields.account, fields.password),
    grant: () => passwordGrant(fields.account, fields.password, authKey.value),
    branch: check.branch,
    clearSecret: () => (fields.password = ''),
  })
  const loginMobile = signIn.by({
    mistake: () => branchMistake() || smsFormMistake(fields.account, fields.captcha),
    grant: () => smsGrant(fields.account, fields.captcha, authKey.value),
    branch: check.branch,
    clearSecret: () => (fields.captcha = ''),
  })

  function code() {
    const mistake = phoneMistake(fields.account)
    if (mistake) toast(mistake)
    else void sms.send(fields.account.trim())
  }

  function changeType(form: number) {
    Object.assign(fields, { account: '', password: '', captcha: '' })
    check.forget()
    current.value = form
  }

  /** The popup fills in the page's own forms and submits them. */
  const popup = {
    modalSendCode(phone: string) {
      fields.account = phone
      code()
    },
    modalSubmit(account: string, password: string) {
      Object.assign(fields, { account, password })
      consent.isAgreement = true
      submit()
    },
    modalLoginMobile(account: string, captcha: string) {
      Object.assign(fields, { account, captcha })
      consent.isAgreement = true
      loginMobile()
    },
  }

  return {
    current,
    fields,
    consent,
    authKey,
    isPhoneBox,
    check,
    sms,
    recovery: useRecovery(current, sms),
    isSigningIn: signIn.isSigningIn,
    submit,
    loginMobile,
    code,
    changeType,
    ...popup,
    forgetPsd() {
      check.forget()
      current.value = forms.recoverPhone
    },
  }
})
