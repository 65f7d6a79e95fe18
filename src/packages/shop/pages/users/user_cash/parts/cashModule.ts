import { computed, reactive, ref } from 'vue'
import { extractBank, extractCash, extractUser } from '@/domain/promoter/calls'
import { promotionCentrePath } from '@/domain/promoter/paths'
import type { ExtractType } from '@/domain/promoter/types'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { leadOn } from '@/domain/shop/leadOn'
import { toast } from '@/platform/feedback'
import { backTo, definePageModule } from '@/platform/pages'
import { loadable } from '@/request/loadable'
import { tellFailure } from '@/request/tellFailure'
import { withdrawalFault, withdrawalForm, type Account } from './withdrawal'

export const cashModule = definePageModule('cashModule', (page) => {
  const banks = loadable(extractBank, { initial: [] })
  const commission = loadable(extractUser, { initial: {}, isEmpty: () => false })
  onMemberShow(banks.load, { once: true })
  onMemberShow(commission.load, { once: true })

  const method = ref<ExtractType>('bank')
  const accounts = reactive<Record<ExtractType, Account>>({
    bank: { name: '', codes: [] },
    weixin: { name: '', codes: [] },
    alipay: { name: '', codes: [] },
  })
  const account = computed(() => accounts[method.value])
  const money = ref('')
  /** Only a refusal clears it: one opened page makes one withdrawal. */
  const isCommitted = ref(false)

  async function submit() {
    if (isCommitted.value) return
    const form = withdrawalForm(method.value, account.value, money.value)
    const fault = withdrawalFault(form, commission.content.minPrice ?? 0)
    if (fault) return toast(fault)

    isCommitted.value = true
    try {
      await extractCash(form)
    } catch (cause) {
      isCommitted.value = false
      return tellFailure(cause)
    }
    await leadOn(page, { title: '提现成功', icon: 'success' }, () => backTo(promotionCentrePath))
  }

  return { banks, commission, method, accounts, account, money, isCommitted, submit }
})
