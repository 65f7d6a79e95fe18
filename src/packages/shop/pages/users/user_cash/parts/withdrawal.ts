import type { ExtractType, WithdrawalForm } from '@/domain/promoter/types'
import type { Id } from '@/store/types'
import { nameText } from '@/util/personName'
import { phoneOrOther } from '@/util/phone'
import { unspaced } from '@/util/plainText'

/**
 * What the learner has entered for one method. Each method has its own, so that no money goes to
 * another method's account.
 */
export interface Account {
  name: string
  cardum?: string
  bankName?: string
  /** The payment code, if there is one. */
  codes: string[]
}

export const methods = {
  bank: { title: '银行卡', label: '持卡人', missing: '请填写持卡人姓名' },
  weixin: { title: '微信', label: '微信号', missing: '请填写微信号' },
  alipay: { title: '支付宝', label: '账号', missing: '请填写账号' },
} satisfies Record<ExtractType, object>

/**
 * The part of a typed text that is an amount. It keeps a comma: without it, "12,5" would become
 * 125.
 */
export const amountIn = (text: string) => /^\d*([.,，。]\d{0,2})?/.exec(text)![0]

export function withdrawalForm(extractType: ExtractType, account: Account, money: string) {
  const { cardum, bankName, codes } = account
  const name = extractType === 'bank' ? nameText(account.name) : phoneOrOther(account.name)
  const qrcodeUrl = codes[0] ?? ''
  const byMethod = {
    bank: { cardum: cardum && unspaced(cardum), bankName },
    weixin: { wechat: name, qrcodeUrl },
    alipay: { alipayCode: name, qrcodeUrl },
  }
  return { extractType, name, money, ...byMethod[extractType] } satisfies WithdrawalForm
}

/** The first thing that the form lacks, as a text to show. */
export function withdrawalFault(form: WithdrawalForm, minPrice: Id) {
  const { extractType, name, cardum, bankName, money } = form
  if (!name) return methods[extractType].missing
  if (extractType === 'bank' && !cardum) return '请填写卡号'
  if (extractType === 'bank' && !bankName) return '请选择银行'
  if (!/\d/.test(money)) return '请填写提现金额'
  if (amountIn(money) !== money) return '提现金额保留2位小数'
  if (Number.isNaN(Number(money))) return '请填写正确的提现金额'
  return Number(money) < Number(minPrice) ? `提现金额不能低于${minPrice}` : undefined
}
