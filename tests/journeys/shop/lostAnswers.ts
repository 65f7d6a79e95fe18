import {
  checkOut,
  orderList,
  orderPage,
  payResult,
  posted,
  shop,
} from '../../browser/steps/checkout'
import { expect, journey, type Help } from '../../browser/journey'

/** The shop acts on the next call of this path, and the app never hears of it. */
const loseAnswer = ({ school }: Help, path: string) =>
  school.order({ path: `${shop}/${path}`, lose: true, times: 1 })

journey('A checkout whose answers are lost makes one order, and shows it paid', async (help) => {
  const { page, at, tap, see, gone } = help
  await checkOut(help, 'id=1102')
  await loseAnswer(help, 'order/create')
  await tap('立即结算')
  await see('请求失败')
  await gone('请求失败')

  await loseAnswer(help, 'pay/order')
  await tap('余额支付')
  await tap('立即结算')
  await at(payResult)
  await see('支付成功')
  await see('57.00')
  expect(await posted(help, 'pay/order')).toHaveLength(1)

  await page.goBack()
  await tap('立即购买')
  await see('可用余额:71.00')
})

journey('An order that may stem from earlier choices is shown before it is paid', async (help) => {
  const { page, at, tap, see } = help
  await checkOut(help, 'id=1102')
  await tap('余额支付')
  await loseAnswer(help, 'order/create')
  await tap('立即结算')
  await see('请求失败')

  await tap('[默认]')
  await tap('选择其他地址')
  await tap(page.getByRole('button', { name: /收货人：\s*周慧/ }))
  await see('备注信息')
  await see('周慧')
  await tap('立即结算')
  await at(orderPage)
  await see('林小满')
  await see('立即付款')
  expect(await posted(help, 'pay/order')).toEqual([])
})

journey(
  'The sheet does not leave an order unpaid whose payment was lost on the way back',
  async (help) => {
    const { page, open, tap, see, signedIn } = help
    await signedIn()
    await open(orderList)
    await loseAnswer(help, 'pay/order')
    await tap(page.getByText('立即付款').first())
    await tap('余额支付')
    await page.getByRole('tab', { name: '待付款 2' }).waitFor()
    await tap(page.getByText('立即付款').first())
    await see('可用余额:￥50.00')
  },
)
