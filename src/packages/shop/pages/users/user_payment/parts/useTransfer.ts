/*
 * Runs the transfer form: it checks the typed amount, asks for confirmation, reloads the member's
 * sums and only then sends the transfer. The sums from before travel with the deed as a note. If
 * the transfer ends in doubt, `transferOutcome` compares that note with freshly loaded sums to
 * decide what the member is told.
 */
import { reactive, ref } from 'vue'
import { forgetBalance } from '@/domain/shop/payment/balance'
import { transferIn } from '@/domain/wallet/calls'
import { transferDoubt } from '@/domain/wallet/doubts'
import { reloadMember, renewMember } from '@/domain/session/renewMember'
import { modal, toast } from '@/platform/feedback'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { underMask } from '@/platform/underMask'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useDeed } from '@/request/outcome/useDeed'
import { useShopStore } from '@/store/shop'
import { $h } from '@/util/decimal'
import { transferAmount } from './amounts'
import { transferOutcome } from './transferOutcome'

/** Moves commission into the balance, which cannot be undone. */
export function useTransfer(succeed: () => Promise<void>) {
  const hasClosed = useHasClosed()
  const text = ref('')

  const deed = useDeed(transferDoubt, {
    ask: async (note) => transferOutcome(note, await reloadMember()),
    ended: renewMember,
    // `isOwn` chooses between words about this attempt and words about the previous one, and
    // `succeed` runs only for this attempt. The typed amount stays after a failure, so the member
    // can try again.
    learnt(outcome, isOwn) {
      if (!outcome) return toast(isOwn ? '转入未成功，请重试' : '上次转入未成功')
      text.value = ''
      if (outcome === 'unclear') return toast('余额已有变动，请在账单中核对')
      return isOwn ? succeed() : toast('上次转入已成功')
    },
  })

  async function submit() {
    const price = transferAmount(text.value)
    if (price === undefined) return toast(text.value.trim() ? '请输入正确的金额' : '请输入金额')
    const content = '转入余额后无法再次转出，确认是否转入余额'
    if (!(await modal({ title: '转入余额', content }))) return toast('已取消')

    // The sums must be fresh and read before the money moves, because the later comparison counts
    // any difference from them as a movement. Without them, or once the page has closed, nothing
    // is sent.
    const member = await underMask('加载中', reloadMember).catch(tellFailure)
    if (!member || hasClosed()) return
    const before = { nowMoney: member.nowMoney, brokeragePrice: member.brokeragePrice }
    const move = () => underMask('加载中', () => transferIn({ price }))
    if (!(await deed.send({ price, before }, move)))
      return void (deed.isUnsure && forgetBalance('nowMoney'))
    // With a commission of 36.30 and a price of 6.1, the store now shows 30.2.
    const rest = $h.Sub(before.brokeragePrice, price)
    useShopStore().changInfo({ amount1: 'brokeragePrice', amount2: rest })
    await succeed()
  }

  return reactive({ text, deed, submit })
}
