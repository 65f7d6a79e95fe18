/*
 * Cancels the member's account after a confirmation. `cancelLogin` asks, `cancelAccount` sends the
 * request through `deed`, and `leave` clears the user and switches to another tab. `deed` also
 * gets `isAccountGone` as its way to ask what became of a request, and `onMemberShow` receives
 * `findOut` for that.
 */
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { modal, toast } from '@/platform/feedback'
import { definePageModule, isOpen, switchTab } from '@/platform/pages'
import { memberDeed, silent } from '@/request/school/calls'
import { doubtAbout } from '@/request/outcome/doubt'
import { failureOf, isGood } from '@/request/outcome/failure'
import { useDeed } from '@/request/outcome/useDeed'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { isAccountGone } from './isAccountGone'

const cancel = memberDeed('/api-shop/front/user/cancel')

export const cancelModule = definePageModule('cancelModule', (page) => {
  const { isBusy, alone } = oneAtATime()

  const deed = useDeed(doubtAbout<true>('accountCancellation'), {
    ask: isAccountGone,
    learnt: (isGone) => (isGone ? leave() : toast('注销未成功，请重试')),
  })
  onMemberShow(deed.findOut)

  // The user is cleared even if the page has closed meanwhile; only the switch of tab depends on
  // the open page.
  async function leave() {
    useRootStore().clearUserInfo()
    if (isOpen(page)) await switchTab('/views/me/me')
  }

  async function cancelOrFail() {
    const answer = await cancel({}, silent)
    // Turns a bad answer into a rejection, so that `deed.send` does not take it for a success and
    // `leave` does not run.
    if (!isGood(answer)) throw failureOf(answer, '请求失败')
    return answer
  }

  const cancelAccount = alone(async () => {
    if (await deed.send(true, cancelOrFail)) await leave()
  })

  async function cancelLogin() {
    const isSure = await modal({
      title: '温馨提示',
      content: '账号注销后将不能再登录,是否注销账号',
      confirmText: '是',
      cancelText: '否',
    })
    if (isSure) await cancelAccount()
  }
  return { isBusy, deed, cancelLogin }
})
