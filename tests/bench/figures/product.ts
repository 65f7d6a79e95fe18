/*
 * Weighs the code of a product page in two stages, then times taps that lead from one product to
 * the next.
 */
import { median, type Bench } from '../bench'
import { showDetailsCode, timeTap } from '../measures'

const product = '/packages/shop/pages/goods_details/index?id=1101'

export default async function productPage(bench: Bench) {
  const { onNewPhone, show } = bench
  await showDetailsCode(bench, 'product', product)

  await onNewPhone(async (phone) => {
    await phone.page.goto(`/mobile${product}`)
    await phone.see('立即购买')

    // The products with their original prices, which only their own pages show.
    const recommended = [
      ['消防设施操作员历年真题详解', '原价:￥64'],
      ['考试文具八件套', '原价:￥26'],
    ] as const
    const taps = []
    // The two products take turns, five taps in all: first, second, first, second, first. Without
    // going back, each tap thus leads to another product than the one on show.
    for (const [name, price] of [...recommended, ...recommended, recommended[0]]) {
      await phone.page.locator('.page-leave-active').waitFor({ state: 'detached' })
      taps.push(await timeTap(phone, phone.page.getByRole('button', { name }), price))
    }
    show('tap on a product until its price shows', `${median(taps).toFixed()} ms`, 'at most 400 ms')
  })
}
