import type { Help } from '../journey'
import type { Phone } from '../phone'

export const shop = '/api-shop/front'
export const checkout = '/packages/shop/pages/users/order_confirm/index'
export const courseCheckout = `${checkout}?isFromCourse=1&productId=511402&attrValueId=51140201`
export const orderList = '/packages/shop/pages/users/order_list/index'
export const orderPage = '/packages/shop/pages/order_details/index'
export const payResult = '/packages/shop/pages/order_pay_status/index'
export const alipayResult = '/packages/shop/pages/users/alipay_return/alipay_return'

/** Goes from a product's page to its checkout, with the default address if there is one. */
export async function checkOut(help: Help, query: string, account = 'xiaoman') {
  const { page, open, tap, see, signedIn } = help
  await page.clock.install()
  await signedIn(account)
  await open(`/packages/shop/pages/goods_details/index?${query}`)
  await tap('立即购买')
  await see('数量')
  await page.clock.fastForward(1000)
  await tap('立即购买')
  await see(account === 'xiaoman' ? '[默认]' : '设置收货地址')
}

/** Chooses another address than the default one at a checkout. */
export async function sendToZhouHui({ page, tap, see }: Phone) {
  await tap('[默认]')
  await tap('选择其他地址')
  await tap(page.getByRole('button', { name: /收货人：\s*周慧/ }))
  await see('备注信息')
}

/** Returns the shop's own answer to the member, whatever the app makes of it. */
export async function askShop({ page, school }: Help, path: string) {
  const signed = (await school.requests(shop)).findLast(({ headers }) => headers.authorization)
  const { authorization = '', orgid = '' } = signed!.headers
  const answer = await page.request.get(`${shop}/${path}`, { headers: { authorization, orgid } })
  return (await answer.json()).data
}

/** The bodies that the app has posted to a path of the shop, oldest first. */
export const posted = async ({ school }: Help, path: string) =>
  (await school.requests(`${shop}/${path}`)).map(({ body }) => JSON.parse(body))

/** Opens an order on a tab of the list: the one with these goods, or else the first. */
export async function openOrder(
  { page, tap, see }: Phone,
  tab: string,
  goods: string | RegExp = /件商品，总金额/,
) {
  await tap(page.getByRole('tab', { name: tab }))
  await page.getByRole('tab', { name: tab, selected: true }).waitFor()
  await tap(page.getByText(goods).first())
  await see('订单编号：')
}
