import { reactive, type Ref } from 'vue'
import { toast } from '@/platform/feedback'
import { findPsw, getOrgInfoByMemberAccount } from '@/store/api/member'
import { useRootStore } from '@/store'
import { newPasswordFault } from '@/util/inputRules'
import { oneAtATime } from '@/util/oneAtATime'
import { forms } from './forms'
import type { useSmsCode } from './smsCode'

/**
 * Replaces a forgotten password in two steps: first the phone, then its code and a new password.
 */
export function useRecovery(current: Ref<number>, sms: ReturnType<typeof useSmsCode>) {
  const setPassword = reactive({ userName: '', code: '', newPwd: '' })
  const { isBusy, alone } = oneAtATime()
  const phone = () => setPassword.userName.trim()
  /** The phone that got the last code. */
  let sentTo = ''

  function phoneMistake() {
    if (!phone()) return '请输入手机号'
    return phone().length === 11 ? '' : '输入的手机号格式不正确'
  }

  async function sendCode() {
    const mistake = phoneMistake()
    if (mistake) return toast(mistake)
    const to = phone()
    const form = current.value
    if (!(await sms.send(to))) return
    sentTo = to
    // The learner may have gone back and be filling in another form by now.
    if (current.value === form) current.value = forms.newPassword
  }

  async function goToNext() {
    const mistake = phoneMistake()
    if (mistake) return toast(mistake)
    const account = phone()
    const answer = await getOrgInfoByMemberAccount({ account, orgId: useRootStore().orgDeptId })
    if (answer.code !== 200 || current.value !== forms.recoverPhone) return
    if ((answer.data?.length ?? 0) > 1) return toast('请联系管理员修改密码')
    if (!sms.isCounting.value) return sendCode()
    // A learner who went back still has the code.
    if (sentTo === phone()) current.value = forms.newPassword
    // This form does not show a countdown that another form has started.
    else toast(`请在${sms.times.value}秒后重新获取验证码`)
  }

  async function resetPassword() {
    const pwd = setPassword.newPwd.trim()
    const missing = (!phone() && '请输入手机号') || (!pwd && '请输入新的密码')
    const mistake = missing || newPasswordFault(pwd)
    if (mistake) return toast(mistake)
    const flags = { noLoading: true, noCheckAuth: true }
    const answer = await findPsw({ phone: phone(), code: setPassword.code.trim(), pwd }, flags)
    if (answer.code !== 200) return
    toast('重置密码成功')
    if (current.value === forms.newPassword) current.value = forms.password
  }

  return {
    setPassword,
    isBusy,
    sendCode,
    goToNext: alone(goToNext),
    resetPassword: alone(resetPassword),
  }
}
