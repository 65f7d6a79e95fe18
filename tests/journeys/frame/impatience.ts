import { examInfo, freshPaper } from '../../browser/steps/answering'
import { checkout, orderList, shop } from '../../browser/steps/checkout'
import { expect, journey, type Help } from '../../browser/journey'

const shopPages = '/packages/shop/pages'

interface Case {
  /** The way to the button, from a fresh start of the app. */
  way: (help: Help) => Promise<unknown>
  /** What is tapped twice. */
  button: string | ((help: Help) => ReturnType<Help['page']['locator']>)
  /** What the first tap brings up. */
  brings: (help: Help) => Promise<unknown>
  /** The call that the second tap must not add to, and how often the first one makes it. */
  deed: string
  times?: 1
}

const sees = (text: string) => (help: Help) => help.see(text)
const opens = (address: string) => (help: Help) => help.open(address)
const first = (text: string) => (help: Help) => help.page.getByText(text, { exact: true }).first()

async function openFinishedOrder(help: Help) {
  await help.open(orderList)
  await help.tap(help.page.getByRole('tab', { name: '已完成' }))
  await help.page.getByText('删除订单').first().waitFor()
}

const cases: Record<string, Case> = {
  'to the checkout orders nothing': {
    way: async ({ open, tap, see }) => {
      await open(`${shopPages}/goods_details/index?id=1102`)
      await tap('立即购买')
      await see('数量')
    },
    button: '立即购买',
    brings: (help) => help.at(checkout),
    deed: `${shop}/order/create`,
  },
  'for a picker puts no SKU into the cart unseen': {
    way: opens(`${shopPages}/goods_details/index?id=1102`),
    button: '加入购物车',
    brings: sees('数量'),
    deed: `${shop}/cart/add`,
  },
  'for the ways of paying pays by none': {
    way: opens(orderList),
    button: first('立即付款'),
    brings: sees('余额支付'),
    deed: `${shop}/pay/order`,
  },
  'on an order deletes none before its question was read': {
    way: openFinishedOrder,
    button: first('删除订单'),
    brings: sees('确定删除该订单'),
    deed: `${shop}/order/delete`,
  },
  'on an address deletes none before its question was read': {
    way: opens(`${shopPages}/users/user_address_list/index`),
    // The question's own button comes up over it.
    button: ({ page }) => page.getByText('删除', { exact: true }).nth(2),
    brings: sees('确定删除该地址'),
    deed: `${shop}/address/delete`,
  },
  'on a favourite leaves the next one alone': {
    way: opens(`${shopPages}/users/user_goods_collection/index`),
    button: first('删除'),
    brings: sees('删除成功'),
    deed: `${shop}/collect/delete`,
    times: 1,
  },
  'for the card of a practice does not hand it in': {
    way: async (help) => {
      await help.open(freshPaper)
      await help.tap('练习模式')
      // From the second time on it is gone on with.
      const goOn = help.page.getByRole('button', { name: '是', exact: true })
      const card = help.page.getByRole('button', { name: '答题卡' })
      await goOn.or(card).waitFor()
      if (await goOn.isVisible()) await help.tap(goOn)
      await card.waitFor()
    },
    button: ({ page }) => page.getByRole('button', { name: '答题卡' }),
    brings: sees('交卷并查看结果'),
    deed: '/api-pro/exam/paper/paperSubmit',
  },
}

for (const [name, { way, button, brings, deed, times = 0 }] of Object.entries(cases))
  journey(
    `A double tap ${name}`,
    async (help) => {
      for (const apart of [200, 350, 500]) {
        await help.signedIn()
        await help.school.reset()
        await way(help)
        await help.tapTwice(typeof button === 'string' ? button : button(help), apart)
        await brings(help)
        // What the second tap asks for is on its way before this next call.
        await help.page.request.get('/mobile/favicon.svg')
        expect(await help.school.requests(deed), `${apart} ms apart`).toHaveLength(times)
      }
    },
    { motion: true },
  )

journey(
  'What is tapped twice on purpose acts twice',
  async (help) => {
    const { page, open, at, tap, tapTwice, signedIn } = help
    await signedIn()
    await open(`${shopPages}/goods_details/index?id=1102`)
    await tap('加入购物车')
    await tapTwice('增加', 200)
    await expect.poll(() => page.getByLabel('购买数量').inputValue()).toBe('3')

    await open('/packages/exam/history/history?type=3')
    const paper = /《基础知识》真题及解析（A卷）$/
    await tap(paper)
    await at(examInfo)
    // A double tap on the arrow is one step back, and two taps are two.
    await tapTwice('返回', 150)
    await tap(paper)
    await at(examInfo)
    await tapTwice('返回', 450)
    await at('/views/homes/home/home')
  },
  { motion: true },
)
