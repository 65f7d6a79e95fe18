/*
 * Walks a shopper through finding goods: sorting, search, favourites, the ranking and articles.
 * The journeys check what the page shows and, where the screen alone can't settle it, which
 * requests the shop received, through `school.requests`. `school.order` bends the answers to a
 * path and has to come before the tap that triggers the request.
 */
import { shop } from '../../browser/steps/checkout'
import { expect, journey } from '../../browser/journey'

const pages = '/packages/shop/pages'

journey('The goods list follows the last sorting, also when an answer is late', async (help) => {
  const { page, open, tap, see, fill, school } = help
  await open(`${pages}/goods_cate/components/default_cate`)
  await tap('家装建材')
  await page.getByRole('tab', { name: '家装建材', selected: true }).waitFor()
  // As dictated.
  await fill('点击搜索商品信息', '消防。')
  await page.keyboard.press('Enter')
  await see('一级消防工程师技术实务精讲')

  // With `times: 1`, the first price sorting is answered a second late and the next one at normal
  // speed, so the older answer arrives last.
  await school.order({ path: `${shop}/product/list`, delay: 1000, times: 1 })
  // The wait starts before the taps, because Playwright does not report responses that came
  // earlier. It is awaited after both taps, so the outdated answer has arrived when the first row
  // is read.
  const late = page.waitForResponse(/priceOrder=asc/)
  await tap('价格')
  await tap('价格')
  await late
  await tap('切换布局')
  await page.locator('.goods-row').first().getByText('¥128').waitFor()
  expect(await page.locator('.goods-row').count()).toBe(7)

  await tap('销量')
  await tap('新品')
  await see(/^消防法规/)
  await see('已全部加载')
  // The last request must carry the keyword and both choices together, and start again at page 1.
  await expect
    .poll(async () => (await school.requests(`${shop}/product/list`)).at(-1)!.query)
    .toMatchObject({ keyword: '消防', salesOrder: 'asc', news: '1', page: '1' })
})

journey('A search goes by a hot word or by what is typed', async (help) => {
  const { page, open, at, tap, see, gone, fill } = help
  await open(`${pages}/goods_search/index`)
  await see('热门推荐')
  await tap('搜索')
  await see('请填写要搜索的产品信息')
  await fill('点击搜索商品', '潜水艇')
  await tap('搜索')
  await see('没有找到相关商品')
  await tap('笔记本')
  await gone('热门推荐')
  await tap(page.getByRole('button', { name: '康奈尔活页笔记本' }))
  await at(`${pages}/goods_details/index`)
})

journey('A favourite is deleted by its product', async (help) => {
  const { page, open, tap, see, gone, signedIn } = help
  await signedIn()
  await open(`${pages}/users/user_goods_collection/index`)
  await tap(page.locator('article', { hasText: '练字钢笔礼盒' }).getByText('删除'))
  await gone('练字钢笔礼盒')
  await page.reload()
  // Another favourite has to show first: on a list that is still loading, `gone` could pass too
  // early.
  await see('上岸双肩书包')
  await gone('练字钢笔礼盒')
})

journey('The ranking leads to its whole list, and a group is paged', async (help) => {
  const { page, open, tap, see, school } = help
  const rows = page.locator('[data-page*="promotionList"] .goods-row')
  await open(`${pages}/index/components/goodsRank`)
  await see('热榜TOP3')
  await tap('更多')
  await see('😕人家是有底线的~~')
  expect(await rows.count()).toBe(10)
  // The whole ranking comes to 10 rows without a request for a group.
  expect(await school.requests(`${shop}/product/group`)).toEqual([])

  await open(`${pages}/activity/promotionList/index?type=2&name=热卖`)
  // Bringing the tenth row into view has to load more: index 19 is the twentieth row.
  await rows.nth(9).scrollIntoViewIfNeeded()
  await rows.nth(19).waitFor()
  await open(`${pages}/activity/promotionList/index?type=undefined`)
  await see('返回上一页')
})

journey('An article leads to its product, and one without an id leads back', async (help) => {
  const { page, open, at, tap, see } = help
  await open(`${pages}/news_list/index`)
  await tap('商城公告')
  await see('暂无资讯')
  await tap('备考经验')
  await tap(page.getByRole('button', { name: '上班族的一百天备考计划' }))
  await see('上班族的一百天...')
  await tap(page.getByRole('button', { name: '百日备考打卡日历' }))
  await at(`${pages}/goods_details/index`)

  await open(`${pages}/news_details/index?id=undefined`)
  await at('/views/homes/home/home')
})
