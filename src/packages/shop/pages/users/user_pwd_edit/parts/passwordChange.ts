import { computed, reactive, ref, watch } from 'vue'
import { sendSmsCode, tellSilence } from '@/components/signIn/sendSmsCode'
import { closePage, usePage } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { msg, Tips } from '@/platform/tips'
import { shopUserApi } from '@/request/shopUser'
import { useRootStore } from '@/store'
import { findPsw } from '@/store/api'
import { useCodeCountdown } from '@/util/codeCountdown'
import { newPasswordFault } from '@/util/inputRules'
import { oneAtATime } from '@/util/oneAtATime'
import { formMistake, maskedPhone } from './passwordRules'

/** The member proves the phone with a code and sets a new password. */
export function usePasswordChange() {
  const store = useRootStore()
  const page = usePage()
  const ownPhone = ref('')
  const form = reactive({ password: '', qr_password: '', captcha: '' })
  const { isBusy, alone } = oneAtATime()
  const countdown = useCodeCountdown()

  async function load() {
    try {
      const { data } = await shopUserApi.getUserInfo()
      ownPhone.value = data.phone ?? ''
    } catch (reason) {
      Tips({ title: reason })
    }
  }
  watch(
    () => store.isLogin,
    (isLogin) => isLogin && load(),
    { immediate: true },
  )

  async function code() {
    if (!ownPhone.value) return msg('手机号码不存在,无法发送验证码！')
    if (await sendSmsCode(ownPhone.value)) countdown.sendCode()
  }

  async function editPwd() {
    const mistake = formMistake(form)
    if (mistake) return msg(mistake)
    const answer = await findPsw(
      {
        phone: ownPhone.value,
        code: form.captcha,
        pwd: form.password,
        orgId: getStorage('childOrgId') || getStorage('orgDeptId'),
      },
      { noLoading: true, noCheckAuth: true },
    )
    if (answer.code !== 200) return tellSilence(answer)
    await Tips({ title: '重置密码成功' }, () => closePage(page))
  }

  return {
    phone: computed(() => maskedPhone(ownPhone.value)),
    form,
    isBusy,
    countdown,
    code,
    editPwd: alone(editPwd),
    /** Leaving a field only warns. */
    checkPasd() {
      const fault = newPasswordFault(form.password)
      if (fault) msg(fault)
    },
    checkPassword() {
      if (form.qr_password !== form.password) msg('两次输入的密码不一致！')
    },
  }
}
