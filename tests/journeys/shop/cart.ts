/*
 * Works the cart on its own page and in the popup of a goods category: ticking, changing
 * quantities, deleting, choosing again and ordering. Totals on the page are compared with the
 * bodies posted to the shop. Late, refused or lost answers and a second window put the page and
 * the shop out of step, and the cart must then neither claim to be empty nor order a stale
 * quantity.
 */
import { comeBack } from '../../browser/comeBack'
import { checkout, posted, shop } from '../../browser/steps/checkout'
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { signIn } from '../../browser/steps/signIn'

const cart = '/pages/order_addcart/order_addcart'
const favourites = '/packages/shop/pages/users/user_goods_collection/index'

const lineOf = ({ page }: Help, name: string) => page.locator('article', { hasText: name })

journey('The ticked lines are ordered with the quantity that was tapped last', async (help) => {
  const { open, at, tap, see, signedIn, school } = help
  await signedIn()
  await open(cart)
  // The lines start out ticked, so this tap clears them, and the order finds nothing chosen.
  await tap('全选(22)')
  await tap('立即下单')
  await see('请选择产品')

  const line = lineOf(help, '技术实务精讲')
  await tap(line.getByRole('checkbox'))
  await see('￥82.00')
  await school.order({
    path: `${shop}/cart/quantity`,
    body: { code: 500, msg: '太快了' },
    times: 1,
  })
  await tap(line.getByLabel('增加'))
  await see('太快了')
  // The refused change must be taken back, from 2 to the 1 that the shop still holds.
  await line.locator('output', { hasText: '1' }).waitFor()

  // The first change is still on its way when the second tap and the order follow. The order names
  // just the cart line, not its quantity, so it has to wait until the shop knows the last one: 3 ×
  // 82.00 = 246.00.
  await school.order({ path: `${shop}/cart/quantity`, delay: 1500, times: 1 })
  await tap(line.getByLabel('增加'))
  await tap(line.getByLabel('增加'))
  await tap('立即下单')
  await at(checkout)
  await see('￥246.00')
  expect((await posted(help, 'order/pre'))[0].orderDetails).toEqual([{ shoppingCartId: 9002 }])
})

journey('Chosen lines are deleted after a question, and no other line with them', async (help) => {
  const { open, tap, see, signedIn } = help
  await signedIn()
  await open(cart)
  await tap('管理')
  // Of 24 lines, 22 can be ordered, but all can be managed. The first tap extends the choice to 24
  // and the second clears it, so that a single line can be ticked.
  await tap('全选(22)')
  await tap('全选(24)')
  await tap(lineOf(help, '技术实务精讲').getByRole('checkbox'))
  await tap('删除')
  await see('确定删除选中的商品')
  await tap('确定')
  await lineOf(help, '技术实务精讲').waitFor({ state: 'detached' })
  await tap('删除')
  await see('请选择产品')
  // The second tap on delete had nothing chosen and must not have posted anything.
  expect(await posted(help, 'cart/delete')).toEqual([{ ids: '9002' }])
  await tap('取消')
  await see('全选(21)')
})

journey('Lines deleted in another window disappear after a refused order', async (help) => {
  const { open, tap, see, signedIn, anotherWindow } = help
  await signedIn()
  await open(cart)
  await see('全选(22)')
  const other = await anotherWindow()
  await other.open(cart)
  await other.tap('管理')
  await other.tap('删除')
  await other.tap('确定')
  await other.see('请重新选择商品规格')
  // This window still shows the lines that the other one has deleted. The shop's refusal has to
  // make it load the cart again, down to 全选(0).
  await tap('立即下单')
  await see('购物车商品不存在')
  await see('全选(0)')
})

journey('A line is chosen again, and the cart is emptied down to its hot goods', async (help) => {
  const { open, tap, see, gone, signedIn } = help
  await signedIn()
  await open(cart)
  await tap(lineOf(help, '技术实务精讲').getByRole('checkbox'))
  await tap(lineOf(help, '人力资源管理师教程').getByText('重选'))
  await tap('确定')
  await see('￥969.70')

  await tap('管理')
  await tap('全选(22)')
  await tap('收藏')
  await see('收藏成功')
  // The lines that cannot be ordered are added to the favourites as well, hence 24 and not 22.
  expect((await posted(help, 'collect/all'))[0].productIds).toHaveLength(24)
  await tap('删除')
  await tap('确定')
  await gone(/^购物数量/)
  await see('该商品已失效')
  await tap('清空')
  await see('热门推荐')
})

journey('A slow shop denies no first product, and takes no hot goods away', async (help) => {
  const { page, open, see, gone, signedIn, school } = help
  await signedIn('xinren')
  for (const [list, path, notice] of [
    [cart, 'cart', '购物车还是空的'],
    [favourites, 'product/favourites', '还没有收藏的商品'],
  ] as const) {
    await open(list)
    await see(notice)
    await see('热门推荐')
    // Coming back asks the shop again, and for 30 seconds nobody knows whether the list is still
    // empty. The notice has to go meanwhile, while the hot goods stay.
    await school.order({ path: `${shop}/${path}`, delay: 30_000 })
    await comeBack(page)
    await gone(notice)
    // isVisible answers at once without waiting, so goods that vanish and return later would be
    // noticed.
    expect(await page.getByText('热门推荐').isVisible()).toBe(true)
  }
})

journey(
  'Without a network the cart keeps its lines; its menu leads to the search',
  async (help) => {
    const { page, open, at, tap, see, signedIn, school } = help
    await signedIn()
    await open(cart)
    await see('全选(22)')
    await tap('更多')
    await tap('搜索')
    await at('/packages/shop/pages/goods_search/index')
    // Ordered while the search covers the cart, so that the request made on going back is the one
    // that gets lost.
    await school.order({ path: `${shop}/cart/count`, lose: true })
    await page.goBack()
    await see('网络异常请重试！')
    await see('全选(22)')
  },
)

journey('A category fills the cart, whose popup changes and orders it', async (help) => {
  const { page, open, at, tap, tapTwice, see, gone, signedIn } = help
  await signedIn('xinren')
  const letThrough = await hold(page, `${shop}/cart/count`)
  await open('/packages/shop/pages/goods_cate/components/fresh')
  await see('去结算')
  // Until the count arrives, the footer must show no number at all, not even 0.
  expect(await page.locator('footer').innerText()).not.toMatch(/\d/)
  await letThrough()
  await tap('结算（0）')
  await see('请选择产品')
  await tap('文具用品')
  await tap('展开')
  await tap(page.getByRole('radio', { name: '考场用品' }))
  await see('😕人家是有底线的~~')

  // Expects an empty cart, as it ends by waiting for a count of 1. The journey therefore empties
  // the cart before it adds again.
  async function add() {
    const calculator = page.locator('.goods-row', { hasText: '无声考试计算器' })
    await tap(calculator.getByText('选规格'))
    await tap('确定')
    await see('结算（1）')
  }
  await add()
  await tap('购物车')
  await tap('增加')
  await see('结算（2）')
  // Two quick taps on a quantity of 2 must take away one, not both; otherwise the line would
  // vanish here.
  await tapTwice('减少', 200)
  await see('结算（1）')
  await tap('减少')
  await gone('已选商品')
  await see('结算（0）')

  await add()
  await tap('购物车')
  await tap('清空')
  await see('确定清空购物车')
  await tap('确定')
  await see('结算（0）')

  await add()
  // A learner without a level does not get the member price of 30.
  await see('￥35.00')
  await tap('结算（1）')
  await at(checkout)
  await see('无声考试计算器')
  await see('￥35.00')
})

journey('A member who signs in from a category finds their cart there', async (help) => {
  const { page, open, tap, see } = help
  await open('/packages/shop/pages/goods_cate/components/fresh')
  const goods = page.locator('.goods-row', { hasText: '消防法规与标准汇编' })
  await tap(goods.getByText('选规格'))
  await signIn(help)
  await see('结算（29）')
  // The exact match keeps the 2 of this row from being found inside a price or another number.
  await goods.getByText('2', { exact: true }).waitFor()
})
