/*
 * Resets the password of the signed-in member by a code sent to their own phone, which cannot be
 * typed in here. The phone comes from the loaded member record or, until that arrives, from the
 * store. The page receives it only masked, while `sendCode` and `savePassword` use the full
 * number. The two warnings are advice while typing; `formMistake` is what stops a bad form from
 * being sent.
 */
import { computed, reactive } from 'vue'
import { useCodeCountdown } from '@/domain/session/form/codeCountdown'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { sendSmsCode } from '@/domain/session/form/sendSmsCode'
import { toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { closePage, usePage } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { findPsw } from '@/store/api/member'
import { shopUserApi } from '@/domain/session/shopUser'
import { newPasswordFault } from '@/util/inputRules'
import { oneAtATime } from '@/util/oneAtATime'
import { formMistake, maskedPhone } from './passwordRules'

/** The member proves the phone with a code and sets a new password. */
export function usePasswordChange() {
  const page = usePage()
  const store = useRootStore()
  const member = loadable(shopUserApi.getUserInfo, { tells: false })
  // Until the service answers, use the phone that the app knows, so that it does not seem to be
  // missing.
  const ownPhone = computed(() => String((member.content ?? store.userInfo).phone ?? ''))
  const form = reactive({ password: '', qr_password: '', captcha: '' })
  const { isBusy, alone } = oneAtATime()
  const countdown = useCodeCountdown()

  // The loader is told not to report failures itself, so the failure is told here. The result
  // still says whether the load succeeded.
  async function load() {
    const isLoaded = await member.load()
    if (member.failure) tellFailure(member.failure)
    return isLoaded
  }
  onMemberShow(load, { once: true })

  async function sendCode() {
    if (!ownPhone.value) return toast('手机号码不存在,无法发送验证码！')
    await countdown.send(() => sendSmsCode(ownPhone.value))
  }

  async function savePassword() {
    // This repeats what the field warnings check, because the member can submit without heeding
    // them.
    const mistake = formMistake(form)
    if (mistake) return toast(mistake)
    const answer = await findPsw(
      {
        phone: ownPhone.value,
        code: form.captcha,
        pwd: form.password,
        orgId: getStorage('childOrgId') || getStorage('orgDeptId'),
      },
      { noLoading: true, noCheckAuth: true },
    )
    // Any other code keeps the page open with the form as it was, so the member can correct it and
    // save again.
    if (answer.code !== 200) return
    await leadOn(page, '重置密码成功', () => closePage(page))
  }

  return {
    phone: computed(() => maskedPhone(ownPhone.value)),
    form,
    isBusy,
    countdown,
    sendCode,
    savePassword: alone(savePassword),
    /** Leaving the field only shows a warning. */
    warnOfFault() {
      // An untouched field is checked too: `newPasswordFault` receives whatever the form holds,
      // even an empty string.
      const fault = newPasswordFault(form.password)
      if (fault) toast(fault)
    },
    warnOfDifference() {
      if (form.qr_password !== form.password) toast('两次输入的密码不一致！')
    },
  }
}
