/*
 * Measures the cart on a slow phone: the code it adds, and how much longer a tick takes among 200
 * lines than among 20. The count and the lines are made up, and the label of the select-all box
 * tells when a tick has been handled.
 */
import { kilobytes, median, times, type Bench } from '../bench'
import { addedCode, timeTap } from '../measures'
import type { SlowPhone } from '../slowPhone'

const cart = '/pages/order_addcart/order_addcart'

/** The milliseconds that a tick takes in a cart with this many lines. */
async function tickAmong(phone: SlowPhone, count: number) {
  const { page, school } = phone
  const answer = (path: string, data: unknown) =>
    school.order({ path: `/api-shop/front/cart/${path}`, body: { code: 200, data }, times: 1 })
  const line = (id: number) => {
    const goods = { productId: 1102, storeName: `商品${id}`, suk: '默认', price: '49.90' }
    return { id, ...goods, cartNum: 1, stock: 9, attrStatus: true }
  }
  await answer('count', { count })
  await page.route(/cart\/list/, (route) => {
    const asked = new URL(route.request().url()).searchParams
    const first = (Number(asked.get('page')) - 1) * 20
    // Only the request for valid lines gets any; the other list stays empty.
    const length = asked.get('isValid') === 'true' ? 20 : 0
    const list = Array.from({ length }, (_, place) => line(first + place + 1))
    return route.fulfill({ json: { code: 200, data: { list } } })
  })
  await page.goto(`/mobile${cart}`)
  await phone.see(`全选(${count})`)

  const taps = []
  // The lines start ticked, so odd taps untick the first one and even taps restore it: 199, 200,
  // 199 and so on.
  for (let tap = 1; tap <= 9; tap++)
    taps.push(
      await timeTap(phone, page.getByRole('checkbox').first(), `全选(${count - (tap % 2)})`),
    )
  return median(taps)
}

export default async function cartPage({ onNewPhone, show }: Bench) {
  await onNewPhone(async (phone) => {
    await phone.signedIn()
    const size = await addedCode(phone, cart, '立即下单')
    show('script and style of the cart', kilobytes(size), 'at most 50 kB')

    const ticks = times(await tickAmong(phone, 200), await tickAmong(phone, 20))
    show('ticking a line in a cart of 200, against one of 20', ticks, 'at most 1.5 times')
  })
}
