/*
 * One journey is made for each entry of a table that names a text, the request it waits for and
 * the page it stands on. The request is held back and then fails, so that its notice with a reload
 * button takes up room above the text. The text may not show before that, and it has to stay
 * visible while the reload is still waiting.
 */
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { openOrder, orderList, shop } from '../../browser/steps/checkout'

/** The address of a refund's form contains the number of an order. */
async function findRefund(help: Help) {
  await help.open(orderList)
  await openOrder(help, '待发货')
  await help.tap('申请退款')
  await help.at('/packages/shop/pages/users/goods_return/index')
  // Keeps what follows /mobile, such as /packages/shop/… with its query, which is the form that
  // open takes.
  return help.page.url().split('/mobile')[1]!
}

const material = '/api-pro/school/course/material'

/** What moves when the answer to a request comes late, and its page. */
const cases = {
  考试时间: {
    path: '/api-pro/school/org/news/type',
    find: () => '/packages/home/pages/examination/examination?tab=1',
  },
  历年真题: {
    path: `${material}/getMaterialsByTypeId`,
    find: () => '/packages/course/views/pagesCourse/pagesCourse',
  },
  补充说明: { path: `${shop}/refund/order`, find: findRefund },
  支付方式: {
    path: `${shop}/recharge/quotas`,
    find: () => '/packages/shop/pages/users/user_payment/index',
  },
}

for (const [text, { path, find }] of Object.entries(cases))
  journey(`${text} shows only after what pushes it away, but then stays`, async (help) => {
    const { page, open, tap, see, signedIn, school } = help
    const shows = () => page.getByText(text, { exact: true }).isVisible()
    await signedIn()
    // The address is looked up first, while requests are still answered as usual.
    const address = await find(help)
    // Ordered without a limit, so every answer on this path is a failure and the reload button
    // appears.
    await school.order({ path, body: { code: 500, msg: '繁忙' } })
    await page.clock.install()
    await page.clock.pauseAt(Date.now() + 60_000)
    const letThrough = await hold(page, path)
    // The wait is set up before the page opens, since the request may go out during the opening.
    const asking = page.waitForRequest((request) => request.url().includes(path))
    await open(address)
    await page.clock.runFor(300)
    await asking
    // The request is out and 300 ms have passed for the page, yet the text must not be there: it
    // would jump when the answer came.
    expect(await shows()).toBe(false)
    await page.clock.resume()
    await letThrough()
    await see(text)

    // The second request is held and not let go, so the check below sees the page while it is
    // waiting.
    await hold(page, path)
    await tap('重新加载')
    // Looks once instead of waiting, so a text that vanishes and returns does not pass unnoticed.
    expect(await shows()).toBe(true)
  })
