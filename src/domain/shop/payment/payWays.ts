import type { PayConfig, PayType } from '../checkout/types'

const switches = { weixin: 'payWeixinOpen', yue: 'yuePayStatus', alipay: 'aliPayStatus' } as const

export const allWays: PayType[] = ['weixin', 'yue', 'alipay']

export const wayNames = { weixin: '微信支付', yue: '余额支付', alipay: '支付宝支付' }

export const wayTitles = { weixin: '微信快捷支付', yue: '可用余额:', alipay: '支付宝快捷支付' }

export const noWaysText = '暂无可用的支付方式'

export const openWays = (config?: PayConfig) =>
  allWays.filter((way) => config?.[switches[way]] == 1)
