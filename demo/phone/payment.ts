import type {
  PaymentChannel,
  PaymentResult,
  UnfinishedPurchase,
} from '../../src/platform/vendors/payment'
import type { PhonePlugins } from '../../src/platform/phonePlugins'
import { isIos } from '../../src/platform/system'
import { standInChoice } from './standIn'

/** The vendors whose payment screens this replaces. Only Apple's own phones have its store. */
const titles: Record<PaymentChannel, string> = {
  appleiap: 'App 内购买',
  wxpay: '微信支付',
  alipay: '支付宝',
}
const present = () =>
  (Object.keys(titles) as PaymentChannel[]).filter((name) => name !== 'appleiap' || isIos())

/** Reports a payment to the demo school, as a vendor does. Returns what the phone gets. */
async function report(channel: PaymentChannel, order: unknown): Promise<PaymentResult> {
  const answer = await fetch(`/demo/payments/${channel}`, {
    method: 'POST',
    body: JSON.stringify(order),
  })
  if (!answer.ok) throw new Error('failed')
  return (await answer.json()).data
}

const giveUp = () => Promise.reject(new DOMException('cancelled', 'AbortError'))

/** No answer comes if the learner leaves the vendor's screen through the phone's status bar. */
const neverAnswer = () => new Promise<never>(() => {})

/** The possible ends of a payment, each with the button that causes it. */
const ends: Record<string, typeof report> = {
  完成支付: report,
  模拟失败: () => Promise.reject(new Error('failed')),
  放弃支付: giveUp,
  离开且无结果: neverAnswer,
}

const reportLate = (channel: PaymentChannel, order: unknown) =>
  void setTimeout(() => void report(channel, order), 5000)

/** Payments that succeed, but of which the school, and sometimes the phone, hears late or never. */
const endsAtShop: typeof ends = {
  ...ends,
  '已支付，5秒后通知商户': async (channel, order) => {
    reportLate(channel, order)
    return {}
  },
  '已支付后离开，5秒后通知商户': (channel, order) => {
    reportLate(channel, order)
    return neverAnswer()
  },
  已支付但未通知商户: async () => ({}),
}

const unfinishedKey = 'demoUnfinishedPurchases'
const unfinished = (): UnfinishedPurchase[] =>
  JSON.parse(localStorage.getItem(unfinishedKey) ?? '[]')

/** Apple's store always has a receipt, and keeps a purchase until the app has processed it. */
const endsAtStore: typeof ends = {
  ...ends,
  已支付但应用中断: async (channel, order) => {
    const purchase = { ...(order as UnfinishedPurchase), ...(await report(channel, order)) }
    localStorage.setItem(unfinishedKey, JSON.stringify([...unfinished(), purchase]))
    return neverAnswer()
  },
}

export const payment: PhonePlugins['payment'] = {
  channels: async () => present(),

  async pay(channel, order) {
    if (!present().includes(channel)) throw new Error('no channel')
    const hint = '这里代替手机的付款页面，不会扣款'
    const offered = channel === 'appleiap' ? endsAtStore : endsAtShop
    const chosen = await standInChoice(titles[channel], hint, Object.keys(offered)).catch(giveUp)
    return offered[chosen]!(channel, order)
  },

  async requestOrder(productIds) {
    if (!productIds.every((id) => id.startsWith('learner.coins.'))) throw new Error('no product')
  },

  async restore() {
    const purchases = unfinished()
    localStorage.removeItem(unfinishedKey)
    return purchases
  },
}
