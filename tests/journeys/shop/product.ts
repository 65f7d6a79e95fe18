/*
 * Drives the product page through the cart, purchase, favourites, coupons, reviews and its failure
 * messages. A journey first uses `school.order` or `hold` to decide how a request is answered,
 * then opens the page and acts, and last compares the screen or the bodies from `school.requests`.
 * Such arrangements must come before the step that sends the request, or it gets the normal
 * answer. `see`, `at` and `waitFor` wait, while `count()` reads the page at once, so a waiting
 * step has to precede it.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { loginPage, signIn } from '../../browser/steps/signIn'
import { checkout, shop } from '../../browser/steps/checkout'

const product = '/packages/shop/pages/goods_details/index'

journey('Two taps fill the cart with the chosen SKU', async (help) => {
  const { page, open, tap, see, gone, fill, signedIn, school } = help
  await signedIn('xinren')
  await open(`${product}?id=1107`)
  await see('已售罄')
  await tap('加入购物车')
  await see('库存: 0')
  await tap('加入购物车')
  await see('产品库存不足，请选择其它')

  await tap('中级')
  await see('立即购买')
  // 999 is more than the stock, so the addition is refused and the sheet closes; the next tap on
  // 加入购物车 has to open it again.
  await fill('购买数量', '999')
  await tap('加入购物车')
  await see('商品库存不足')
  await gone('数量')

  await tap('加入购物车')
  await fill('购买数量', '2')
  // One step up from the typed 2 gives the `cartNum` of 3 expected below.
  await tap('增加')
  // Without the delay 加载中 could vanish before `see` finds it.
  await school.order({ path: `${shop}/cart/add`, delay: 1000, times: 1 })
  await tap('加入购物车')
  await see('加载中')
  await see('添加购物车成功')
  await page.getByRole('button', { name: '1 购物车' }).waitFor()
  const sent = (await school.requests(`${shop}/cart/add`)).map(({ body }) => JSON.parse(body))
  // Exactly two requests must have been sent. The earlier one, from before the quantity of 3, is
  // cut off unchecked.
  expect(sent.slice(1)).toEqual([
    { productId: 1107, productAttrUnique: 110702, cartNum: 3, isNew: false },
  ])
})

journey('Two taps buy, and one after the checkout', async (help) => {
  const { page, open, at, tap, see, signedIn, school } = help
  // The clock has to be installed before the page opens, so that the page's timers run on it and
  // `fastForward` can skip a second without waiting.
  await page.clock.install()
  await signedIn()
  await open(`${product}?id=1102&type=video`)
  await tap('立即购买')
  await see('数量')
  // The sheet is known to be open here, so a count of 0 means that a video purchase really leaves
  // these texts out.
  expect(await page.getByText(/购物车|收藏|优惠券：/).count()).toBe(0)
  await page.clock.fastForward(1000)
  await tap('立即购买')
  await at(checkout)

  await page.goBack()
  await at(product)
  await page.clock.fastForward(1000)
  await tap('立即购买')
  await at(checkout)
  const purchase = {
    preOrderType: 'video',
    orderDetails: [{ attrValueId: 110201, productId: 1102, productNum: 1 }],
  }
  const sent = (await school.requests(`${shop}/order/pre`)).map(({ body }) => JSON.parse(body))
  // Three taps on 立即购买 give two pre-orders: the first tap opened the sheet, the second bought, and
  // the third bought again after the return from the checkout.
  expect(sent).toEqual([purchase, purchase])
})

journey('A buyer of the last pieces finds the product sold out', async (help) => {
  const { page, open, at, tap, see, signedIn } = help
  await signedIn()
  await open(`${product}?id=1109`)
  await tap('立即购买')
  // Two steps up from 1 make 3 pieces, which uses up the stock: the product must read 已售罄
  // afterwards.
  await tap('增加')
  await tap('增加')
  await tap(page.getByRole('button', { name: '立即购买' }))
  await see('[默认]')
  await tap('立即结算')
  await tap('完成支付')
  await see('支付成功')
  await tap('返回')
  await at(product)
  await see('已售罄')
})

journey('A favourite is what the last tap made it, whichever answer arrives last', async (help) => {
  const { page, open, at, tap, signedIn, school } = help
  const heart = (pressed: boolean) => page.getByRole('button', { name: '收藏', pressed })
  // Goes to the cart and back so that the product page asks for its details again, and returns the
  // function that releases the held exchange. The wait for the request starts together with
  // `goBack`; started later, it could miss the request. `times: 1` leaves later loads alone.
  const holdDetail = async (heard: boolean) => {
    await tap('购物车')
    await at('/pages/order_addcart/order_addcart')
    const letThrough = await hold(page, `${shop}/product/detail`, { heard, times: 1 })
    await Promise.all([page.waitForRequest(/product\/detail/), page.goBack()])
    await at(product)
    return letThrough
  }
  await signedIn()
  await open(`${product}?id=1102`)
  const letOldThrough = await holdDetail(true)
  await tap('收藏')
  await heart(true).waitFor()
  // This answer was asked for before the tap on 收藏, so it still describes the product as no
  // favourite. Arriving late, it must not undo the pressed heart.
  await letOldThrough()
  expect(await heart(true).count()).toBe(1)

  const letNewThrough = await holdDetail(false)
  const letDeedThrough = await hold(page, `${shop}/collect/delete`, { heard: true })
  await tap('收藏')
  // The school has to know of the deletion before the details are released, otherwise they could
  // still report a favourite. With `heard: true` the request is recorded although its answer is
  // held back.
  await expect.poll(() => school.requests(`${shop}/collect/delete`)).toHaveLength(1)
  await letNewThrough()
  await heart(false).waitFor()
  await letDeedThrough()
  expect(await heart(false).count()).toBe(1)
})

journey('A late coupon shows and is received, and a favourite is kept', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  // The coupons come 1.5 seconds late, so the page is already in use when they appear.
  await school.order({ path: `${shop}/coupons`, delay: 1500, times: 1 })
  await signedIn()
  await open(`${product}?id=1101`)
  await tap('收藏')
  await tap('满99减10')
  await tap('品类券')
  await gone('新人立减券')
  await tap('立即领取')
  await see('领取成功')
  await gone('品类券')

  // A reload drops what the page remembered, so the heart and 已领取 must come from what the shop
  // stored.
  await page.reload()
  await page.getByRole('button', { name: '收藏', pressed: true }).waitFor()
  await tap('满99减10')
  await tap('品类券')
  await see('已领取')
})

journey(
  'A buyer reaches customer service even if the school was silent at the start',
  async (help) => {
    const { open, tap, see, signedIn, school } = help
    await signedIn()
    // Two failed answers cover the start; a later request for the same data succeeds, and the tap
    // on 客服 must still lead to the conversation.
    await school.order({ path: '/api-pro/school/org/getOrgInfo', status: 502, times: 2 })
    await open(`${product}?id=1102`)
    await tap('客服')
    await see('在线沟通')
  },
)

journey('A guest signs in on the way to the cart, and finds the product again', async (help) => {
  const { page, open, at, tap, see, school } = help
  await school.order({ path: `${shop}/reply/summary`, body: { code: 500 } })
  await open(`${product}?id=1305`)
  await see('用户评价')
  // A failed summary must not be presented as a product without reviews.
  expect(await page.getByText('暂无评价').count()).toBe(0)
  await tap('加入购物车')
  await signIn(help)
  await at(product)
  // The count on the button belongs to the member, so waiting for it makes sure that the page has
  // caught up with the sign-in before the next tap.
  await page.getByRole('button', { name: '24 购物车' }).waitFor()
  await tap('加入购物车')
  await see('数量')
})

journey('The tabs lead to their sections, even without recommended goods', async (help) => {
  const { page, open, at, tap, see, school } = help
  await school.order({ path: `${shop}/product/good`, body: { code: 500 } })
  await open(`${product}?id=1101`)
  await see('好评79%')
  // The wheel acts on whatever lies under the pointer, so the pointer is moved over the page
  // first.
  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, 400)
  await page.getByRole('tab', { name: '商品', selected: true }).waitFor()
  expect(await page.getByRole('tab').allInnerTexts()).toEqual(['商品', '评价', '详情'])

  await tap('详情')
  const title = page.getByText('产品详情')
  // `y` is measured from the top of the window and changes while the page scrolls, hence the poll
  // until the title is in the top 200 pixels.
  await expect.poll(async () => (await title.boundingBox())!.y).toBeLessThan(200)
  await page.mouse.wheel(0, -150)
  await page.getByRole('tab', { name: '评价', selected: true }).waitFor()

  await tap('收藏')
  await at(loginPage)
})

journey('A product that cannot be shown says why and leads on', async (help) => {
  const { page, open, at, tap, see, expectError } = help
  // Holds the query, the message and the page that follows. The text `undefined` as an id must be
  // treated like a missing id, not looked up as an unknown product.
  const cases = [
    ['', '缺少参数无法查看商品', '/views/majors/course/majorCourse'],
    ['?id=999999', '商品不存在或已下架', '/views/homes/home/home'],
    ['?id=undefined', '缺少参数无法查看商品', '/views/majors/course/majorCourse'],
  ] as const
  for (const [query, message, next] of cases) {
    // A message can come and go before the browser has finished loading.
    await Promise.all([see(message), open(product + query)])
    await at(next)
  }

  // The aborted request logs an error in the browser, which has to be announced beforehand. The
  // route aborts one request, so 重新加载 gets through.
  expectError(/ERR_FAILED/)
  await page.route(`**${shop}/product/detail*`, (route) => route.abort(), { times: 1 })
  await open(`${product}?id=1305`)
  await tap(page.getByRole('alert').getByText('重新加载'))
  await see('茶艺师入门图鉴')
})

journey('Reviews that load on a retry bring their figures with them', async (help) => {
  const { open, tap, see, school } = help
  // After two refusals, a single tap on 重新加载 must bring both the list and the percentage.
  await school.order({ path: `${shop}/reply`, body: { code: 500 }, times: 2 })
  await open('/packages/shop/pages/users/goods_comment_list/index?productId=1101')
  await tap('重新加载')
  await see('全部(43)')
  await see('79%')
})
