/*
 * Runs the page where a member withdraws commission to a bank card, WeChat or Alipay. A submit
 * checks the form, notes which withdrawals of that amount are already recorded, and only then
 * sends the request. If the outcome is in doubt, the deed compares the records with that note and
 * reports through `learnt`. Success closes the form for good, by way of `isDone`.
 */
import { computed, reactive, ref } from 'vue'
import { extractBank, extractCash, extractUser } from '@/domain/promoter/calls'
import { promotionCentrePath } from '@/domain/promoter/paths'
import type { ExtractType } from '@/domain/promoter/types'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { withdrawalDoubt } from '@/domain/wallet/doubts'
import { toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { backTo, definePageModule, isOpen } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useDeed } from '@/request/outcome/useDeed'
import { oneAtATime } from '@/util/oneAtATime'
import { noteBefore, wasBooked } from './booked'
import { withdrawalFault, withdrawalForm, type Account } from './withdrawal'

export const cashModule = definePageModule('cashModule', (page) => {
  const banks = loadable(extractBank, { initial: [] })
  const commission = loadable(extractUser, { initial: {}, isEmpty: () => false })
  // Banks load only once, while the commission loads again on later shows.
  onMemberShow(banks.load, { once: true })
  onMemberShow(commission.load)

  const method = ref<ExtractType>('bank')
  const accounts = reactive<Record<ExtractType, Account>>({
    bank: { name: '', codes: [] },
    weixin: { name: '', codes: [] },
    alipay: { name: '', codes: [] },
  })
  const account = computed(() => accounts[method.value])
  const money = ref('')
  /** Set after a success, because each opened page makes only one withdrawal. */
  const isDone = ref(false)
  const { isBusy, alone } = oneAtATime()
  const isCommitted = computed(() => isBusy.value || isDone.value)

  const deed = useDeed(withdrawalDoubt, {
    ask: wasBooked,
    ended: () => commission.load({ clear: true }),
    // A doubt from an earlier visit gets only a toast, so this page can still make its own
    // withdrawal. Only its own success ends the page.
    learnt(isBooked, isOwn) {
      if (!isBooked) return toast(isOwn ? '提现未成功，请重试' : '上次提现未成功')
      void commission.load({ clear: true })
      return isOwn ? succeed() : toast('上次提现已成功')
    },
  })
  onMemberShow(deed.findOut)

  function succeed() {
    isDone.value = true
    return leadOn(page, '提现成功', () => backTo(promotionCentrePath), { icon: 'success' })
  }

  const submit = alone(async () => {
    if (isDone.value) return
    const form = withdrawalForm(method.value, account.value, money.value)
    // Until the commission has loaded, the minimum counts as 0.
    const fault = withdrawalFault(form, commission.content.minPrice ?? 0)
    if (fault) return toast(fault)

    // Must come before the request, since `wasBooked` looks for records missing from this note.
    // With one known time and two found later, the withdrawal counts as booked.
    const note = await noteBefore(Number(form.money)).catch(tellFailure)
    // Reading the records takes time, so nothing is sent if the page has closed meanwhile.
    if (note && isOpen(page) && (await deed.send(note, () => extractCash(form)))) await succeed()
  })

  return { banks, commission, method, accounts, account, money, isCommitted, deed, submit }
})
