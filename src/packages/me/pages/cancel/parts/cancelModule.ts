import { modal, toast } from '@/platform/feedback'
import { definePageModule, switchTab } from '@/platform/pages'
import { memberDeed, silent } from '@/request/calls'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'

const cancel = memberDeed('/api-shop/front/user/cancel')

export const cancelModule = definePageModule('cancelModule', () => {
  const { isBusy, alone } = oneAtATime()

  const cancelAccount = alone(async () => {
    const { code } = await cancel({}, silent)
    if (code !== 200) return toast('请求失败')
    useRootStore().clearUserInfo()
    await switchTab('/views/me/me')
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
  return { isBusy, cancelLogin }
})
