import { orderCreate, wechatQueryPayResult } from '@/domain/shop/checkout/calls'
import type { OrderForm } from '@/domain/shop/checkout/types'
import { leadOn } from '@/domain/shop/leadOn'
import { payOrder, resultPath } from '@/domain/shop/payment/payOrder'
import {
  navigateBack,
  navigateTo,
  redirectTo,
  topPage,
  type OpenPage,
  type PageAddress,
} from '@/platform/pages'
import { Tips } from '@/platform/tips'

export interface Placed {
  orderNo: string
  /** The page that tells what has come of its payment. */
  result: PageAddress
}

/** Returns nothing when the shop refuses, and says why. */
export async function createOrder(form: OrderForm): Promise<Placed | undefined> {
  try {
    const { orderNo } = (await orderCreate(form)).data
    return { orderNo, result: resultPath(orderNo, form.payType) }
  } catch (reason) {
    return void Tips({ title: reason })
  }
}

const paid = { title: '支付成功' }

/** Pays a new order and leads to its result. Ends when that shows, or why it does not. */
export async function getOrderPay(
  page: OpenPage,
  { orderNo }: Placed,
  { payType, payChannel }: OrderForm,
  scene: number,
) {
  const outcome = await payOrder(page, { orderNo, payType, payChannel, scene }).catch((reason) =>
    leadOn(page, { title: reason }, navigateBack),
  )
  if (!outcome) return
  const { way, isPaid } = outcome
  const showResult = () => (way === 'alipay' ? navigateTo : redirectTo)(resultPath(orderNo, way))

  if (!isPaid) return void (page === topPage() && (await showResult()))
  if (way === 'yue') return leadOn(page, paid, showResult)
  if (way === 'alipay') return leadOn(page, paid, showResult, 1000)
  await wechatQueryPayResult(orderNo).then(
    () => leadOn(page, paid, showResult, 2000),
    (reason) => Tips({ title: reason }),
  )
}
