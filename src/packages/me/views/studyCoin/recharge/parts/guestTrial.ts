import { config } from '@/config'
import { passwordGrant } from '@/domain/session/grants'
import { login } from '@/domain/session/login'
import { takeMember } from '@/domain/session/takeMember'
import { takeRefusal } from '@/domain/session/takeRefusal'
import { modal, toast } from '@/platform/feedback'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { keepSession } from '@/store/api/token'

const offer = {
  title: '提示',
  content:
    '以游客身份试用，充值余额、已购课程、学习记录只能保存在本设备，无法转移到其他设备或账号，一旦删除App将无法恢复。为避免数据丢失，请登陆账号后使用',
  cancelText: '账号登录',
  confirmText: '游客试用',
}

/** During store review, a guest can go on with a shared trial account if the build has one. */
export async function askGuestToSignIn() {
  const store = useRootStore()
  const offersTrial = store.isInReview && config.trialAccount
  if (offersTrial && (await modal(offer))) await signInAsGuest().catch(tellFailure)
  else store.setLoginModal()
}

async function signInAsGuest() {
  const grant = passwordGrant(config.trialAccount, config.trialPassword, '')
  // All guests share this account, so it gets no push messages.
  const answer = await login({ ...grant, tokenType: '7', cid: null })
  if (!answer?.access_token) return answer && takeRefusal(answer)
  keepSession(answer)
  await takeMember(answer.user_id)
  toast('游客登录成功！')
}
