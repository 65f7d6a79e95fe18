import { orderCreate, wechatQueryPayResult } from '@/domain/shop/checkout/calls'
import type { OrderForm, OrderPayResult } from '@/domain/shop/checkout/types'
import { leadOn } from '@/domain/shop/leadOn'
import { orderPath } from '@/domain/shop/order/orderPaths'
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
import { failureOf } from '@/request/failure'

interface Placed {
  orderNo: string
  /** The page that tells what has come of its payment. */
  result: PageAddress
}

/** What a checkout knows of its order. The checkout that takes its place goes on with it. */
export interface Ordering {
  /** The order that it has made. It makes no other. */
  placed?: Placed
  /** Forms whose answer was lost. The shop may have made the order from any of them. */
  unanswered: OrderForm[]
}

/** The way of paying is said anew with every payment. */
const termsOf = (form: OrderForm) => JSON.stringify({ ...form, payType: '', payChannel: '' })

/** Makes the order and pays it, or says why not. */
export async function orderAndPay(
  page: OpenPage,
  ordering: Ordering,
  form: OrderForm,
  scene: number,
) {
  const created = await orderCreate(form).catch((reason) => {
    if (failureOf(reason).kind === 'offline') ordering.unanswered.push(form)
    void Tips({ title: reason })
  })
  if (!created) return
  const { orderNo } = created.data
  ordering.placed = { orderNo, result: resultPath(orderNo, form.payType) }
  if (ordering.unanswered.every((earlier) => termsOf(earlier) === termsOf(form)))
    return getOrderPay(page, orderNo, form, scene)
  // It may be the order of the earlier choices, with another sum or address than those that show.
  await leadOn(page, { title: '订单已提交，请核对后付款' }, () => redirectTo(orderPath(orderNo)))
}

const paid = { title: '支付成功' }

/** Pays a new order and leads to its result. Ends when that shows, or why it does not. */
async function getOrderPay(
  page: OpenPage,
  orderNo: string,
  { payType, payChannel }: OrderForm,
  scene: number,
) {
  const resultOf = (way: OrderPayResult['payType']) => () =>
    (way === 'alipay' ? navigateTo : redirectTo)(resultPath(orderNo, way))
  // Without an answer the balance may have paid all the same: the result page finds out.
  const outcome = await payOrder(page, { orderNo, payType, payChannel, scene }).catch((reason) =>
    leadOn(
      page,
      { title: reason },
      failureOf(reason).kind === 'offline' ? resultOf(payType) : navigateBack,
    ),
  )
  if (!outcome) return
  const { way, isPaid } = outcome
  const showResult = resultOf(way)

  if (!isPaid) return void (page === topPage() && (await showResult()))
  if (way === 'yue') return leadOn(page, paid, showResult)
  if (way === 'alipay') return leadOn(page, paid, showResult, 1000)
  await wechatQueryPayResult(orderNo).then(
    () => leadOn(page, paid, showResult, 2000),
    (reason) => Tips({ title: reason }),
  )
}
