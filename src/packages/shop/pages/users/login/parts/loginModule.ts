/*
 * Holds the state that the login page and its popup both work on: which form is open, the sign-in
 * fields, the SMS countdown and the password recovery. The popup has no fields of its own here;
 * its methods write into the page's fields and then start the same actions as the page.
 */
import { ref } from 'vue'
import { phoneMistake } from '@/domain/session/form/formMistakes'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { forms } from './forms'
import { useRecovery } from './recovery'
import { useSignIn } from './signIn'
import { useSmsCode } from './smsCode'

/** What the forms of the login page share with its popup. */
export const loginModule = definePageModule('loginModule', (page) => {
  // A missing or unknown type, such as 9, opens the password form, while 2 opens the phone step of
  // the recovery.
  const wanted = Number(page.query.type)
  const current = ref(Object.values(forms).includes(wanted) ? wanted : forms.password)
  const signIn = useSignIn(page)
  const { fields, consent, check, submit, loginMobile } = signIn
  const sms = useSmsCode()

  function code() {
    const mistake = phoneMistake(fields.account)
    if (mistake) toast(mistake)
    else void sms.send(fields.account.trim())
  }

  return {
    ...signIn,
    current,
    sms,
    recovery: useRecovery(current, sms),
    code,
    changeType(form: number) {
      Object.assign(fields, { account: '', password: '', captcha: '' })
      check.forget()
      current.value = form
    },
    forgetPsd() {
      check.forget()
      current.value = forms.recoverPhone
    },

    /** The popup fills in the page's own forms and submits them. */
    modalSendCode(phone: string) {
      fields.account = phone
      code()
    },
    modalSubmit(account: string, password: string) {
      Object.assign(fields, { account, password })
      // This must come before submit(), because a sign-in without agreement stops to ask for it.
      consent.isAgreement = true
      submit()
    },
    modalLoginMobile(account: string, captcha: string) {
      Object.assign(fields, { account, captcha })
      consent.isAgreement = true
      loginMobile()
    },
  }
})
