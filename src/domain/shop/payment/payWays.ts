import type { Component } from 'vue'
import IconAlipay from '~icons/ph/shield-check-fill'
import IconWallet from '~icons/ph/wallet-fill'
import IconWechat from '~icons/ph/wechat-logo-fill'
import { isIos } from '@/platform/system'
import { pagePath, type PageAddress } from '@/platform/pages'
import type { PaymentChannel } from '@/platform/vendors/payment'
import type { ShopAnswer } from '@/request/shop/requestShop'
import {
  alipayFull,
  alipayQueryPayResult,
  appWechat,
  wechatQueryPayResult,
} from '../checkout/calls'
import type {
  OrderPayResult,
  PayChannel,
  PayConfig,
  PayType,
  RechargeOrder,
} from '../checkout/types'

type Prepared = Pick<OrderPayResult, 'jsConfig' | 'alipayRequest'>

/** The company that takes the money on the phone. */
interface Vendor {
  channel: PaymentChannel
  /** The order in the form that the vendor expects. Undefined if the shop did not prepare it. */
  orderFrom: (prepared: Prepared) => unknown
  /** Rejects until the shop has heard of the payment. */
  query: (orderNo: string) => Promise<unknown>
  prepareRecharge: (order: RechargeOrder) => Promise<ShopAnswer<Prepared>>
  /**
   * The vendor's own result page. It asks the shop itself, and opens above the page that has paid.
   */
  returnPath?: (orderNo: string) => PageAddress
}

interface PayWay {
  name: string
  title: string
  icon: Component
  color: string
  /** Its switch in the shop's settings. */
  switch: keyof PayConfig
  /** The shop's name for payments made in the app. */
  channel: () => PayChannel
  /** Undefined for the balance, which the shop charges itself. */
  vendor: Vendor | undefined
}

const wechatChannel = () => (isIos() ? 'weixinAppIos' : 'weixinAppAndroid')

/**
 * The ways of paying, in the order in which they are offered: their looks, their switches, and all
 * that differs between the vendors. The balance has no vendor and pays at once, so other code treats
 * it separately (`'yue'`): for example, it first checks the price.
 */
export const payWays: Record<PayType, PayWay> = {
  weixin: {
    name: '微信支付',
    title: '微信快捷支付',
    icon: IconWechat,
    color: 'var(--wechat)',
    switch: 'payWeixinOpen',
    channel: wechatChannel,
    vendor: {
      channel: 'wxpay',
      orderFrom: ({ jsConfig }) =>
        jsConfig && {
          appid: jsConfig.appId,
          noncestr: jsConfig.nonceStr,
          package: 'Sign=WXPay',
          partnerid: jsConfig.partnerid,
          prepayid: jsConfig.packages,
          timestamp: Number(jsConfig.timeStamp),
          sign: isIos() ? 'MD5' : jsConfig.paySign,
        },
      query: wechatQueryPayResult,
      prepareRecharge: (order) => appWechat({ ...order, from: wechatChannel(), type: 0 }),
    },
  },
  yue: {
    name: isIos() ? '学币支付' : '余额支付',
    title: '可用余额:',
    icon: IconWallet,
    color: 'var(--warn)',
    switch: 'yuePayStatus',
    // The shop ignores it here, but requires one.
    channel: wechatChannel,
    vendor: undefined,
  },
  alipay: {
    name: '支付宝支付',
    title: '支付宝快捷支付',
    icon: IconAlipay,
    color: 'var(--alipay)',
    switch: 'aliPayStatus',
    channel: () => 'appAliPay',
    vendor: {
      channel: 'alipay',
      orderFrom: ({ alipayRequest }) => alipayRequest,
      query: alipayQueryPayResult,
      prepareRecharge: (order) => alipayFull({ ...order, from: 'appAliPay', payType: 'alipay' }),
      returnPath: (orderNo) =>
        pagePath('/packages/shop/pages/users/alipay_return/alipay_return', {
          out_trade_no: orderNo,
          payChannel: 'appAlipay',
        }),
    },
  },
}

/**
 * The way of paying with the shop's name for it. The shop also knows ways that the app does not
 * have.
 */
export const wayNamed = (payType: string): PayWay | undefined =>
  (payWays as Partial<Record<string, PayWay>>)[payType]

export const allWays = Object.keys(payWays) as PayType[]

export const openWays = (config?: PayConfig) =>
  allWays.filter((way) => config?.[payWays[way].switch] == 1)

export const noWaysText = '暂无可用的支付方式'

/** The page that asks the shop for the result of a payment. */
export const resultPath = (orderNo: string, way: PayType) =>
  payWays[way].vendor?.returnPath?.(orderNo) ??
  pagePath('/packages/shop/pages/order_pay_status/index', {
    order_id: orderNo,
    ...(way === 'yue' && { status: 1 }),
  })
