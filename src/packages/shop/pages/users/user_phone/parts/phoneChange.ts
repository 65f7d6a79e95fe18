/*
 * Guides the member through two steps that share one code field, one countdown and one busy lock.
 * While `provesCurrent` is true, codes go to the phone in the store and `proveCurrent` checks
 * them. Success flips the flag, and from then on codes go to the typed phone and `savePhone` binds
 * it. Both a cancelled and a successful change lead back to the profile.
 */
import { ref } from 'vue'
import { useCodeCountdown } from '@/domain/session/form/codeCountdown'
import { sendSmsCode } from '@/domain/session/form/sendSmsCode'
import { modal, toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { backTo, usePage } from '@/platform/pages'
import { phoneOnce } from '@/domain/session/phoneOnce'
import { showChange } from '@/domain/session/renewMember'
import { shopPublicApi } from '@/domain/session/shopUser'
import { underMask } from '@/platform/underMask'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { isPhone } from '@/util/phone'
import { oneAtATime } from '@/util/oneAtATime'

const toProfile = () => void backTo('/packages/shop/pages/users/user_info/index')

/** The member first proves the current phone, then replaces it with the new one. */
export function usePhoneChange() {
  const store = useRootStore()
  const page = usePage()
  /** The member still has to prove the current phone. */
  const provesCurrent = ref(true)
  const phone = ref('')
  const captcha = ref('')
  const countdown = useCodeCountdown({ last: 0 })
  const { isBusy, alone } = oneAtATime()
  const currentPhone = () => String(store.userInfo.phone ?? '')

  // Returns an empty string when the phone is fine, so callers can chain further checks with `||`.
  function newPhoneMistake() {
    if (!phone.value) return '请填写手机号码！'
    return isPhone(phone.value) ? '' : '请输入正确的手机号码！'
  }

  async function sendCode() {
    // In the first step the phone field is not in use yet, so its content must not block the code.
    const mistake = provesCurrent.value ? '' : newPhoneMistake()
    if (mistake) return toast(mistake)
    const to = provesCurrent.value ? currentPhone() : phone.value
    await underMask('加载中', () => countdown.send(() => sendSmsCode(to)))
  }

  async function proveCurrent() {
    if (!captcha.value) return toast('请填写验证码')
    try {
      await shopPublicApi.bindingVerify({ phone: currentPhone(), captcha: captcha.value })
    } catch (reason) {
      return tellFailure(reason)
    }
    // The order matters: this runs only after the service has accepted the code. The old code is
    // then cleared, as it belongs to the current phone, and the countdown is reset so that a code
    // for the new phone can be requested at once.
    provesCurrent.value = false
    captcha.value = ''
    countdown.reset()
  }

  async function savePhone() {
    const mistake = newPhoneMistake() || (captcha.value ? '' : '请填写验证码')
    if (mistake) return toast(mistake)
    const isSure = await modal({ title: '是否更换绑定账号', content: '', confirmText: '绑定' })
    // Declining still leaves the page, although the current phone has already been proved.
    if (!isSure) return leadOn(page, '您已取消更换绑定！', toProfile)
    try {
      // The values are copied once, so the phone shown afterwards is the one that was sent, even
      // if the field is edited while the request runs.
      const change = { phone: phone.value, captcha: captcha.value }
      const { message } = await phoneOnce(change.phone, () => shopPublicApi.bindingPhone(change))
      // The app's own record is updated before the page leads on, so the profile can show the new
      // phone.
      showChange({ phone: change.phone })
      await leadOn(page, message, toProfile, { icon: 'success' })
    } catch (reason) {
      tellFailure(reason)
    }
  }

  return {
    provesCurrent,
    phone,
    captcha,
    countdown,
    currentPhone,
    isBusy,
    sendCode,
    proveCurrent: alone(proveCurrent),
    savePhone: alone(savePhone),
  }
}
