/*
 * Saves a member's profile and signs a member out, each ending with the page closed. The shown
 * profile changes only after the shop has accepted the new one. Signing out needs a confirmation
 * first.
 */
import { modal } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { closePage, type OpenPage } from '@/platform/pages'
import { failureOf } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { showChange } from '@/domain/session/renewMember'
import { shopUserApi } from '@/domain/session/shopUser'
import { signOut } from '@/domain/session/signOut'

interface Profile {
  nickname: string
  avatar?: string
  phone?: string
}

export async function saveProfile(profile: Profile, page: OpenPage) {
  const back = () => closePage(page)
  try {
    await shopUserApi.userEdit(profile)
  } catch (cause) {
    // Only a refusal leads off the page with its reason. The other kinds go to `tellFailure`
    // without closing it.
    const { kind, reason } = failureOf(cause, '保存失败，您并没有修改')
    // Unless the shop refused, keep the form open: the learner can retry, or finds it below the
    // login page.
    return kind === 'refused' ? leadOn(page, reason, back) : tellFailure(cause)
  }
  showChange(profile)
  await leadOn(page, '保存成功', back, { icon: 'success' })
}

export async function askToSignOut(page: OpenPage) {
  if (!(await modal({ title: '提示', content: '确认退出登录?' }))) return
  signOut()
  await closePage(page)
}
