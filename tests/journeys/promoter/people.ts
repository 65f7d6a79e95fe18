/*
 * Checks a promoter's lists of people, orders and rankings, by the text on the page and partly by
 * the query of the last request. The school's answers are replaced where a ranking needs a failure
 * or a known place.
 */
import { expect, journey } from '../../browser/journey'
import {
  commissionRanking,
  peopleList,
  promoterRanking,
  promotionOrders,
} from '../../browser/steps/promoter'

const shop = '/api-shop/front'

journey('A promoter sorts and searches the people of both levels', async (help) => {
  const { page, open, tap, see, gone, fill, signedIn, school } = help
  const lastAsked = async () => (await school.requests(`${shop}/spread/people`)).at(-1)?.query
  // The comparison is exact, so a filter that is not named here must have its default value or be
  // absent.
  const asks = (filter: object) =>
    expect.poll(lastAsked).toEqual({ page: '1', limit: '20', keyword: '', grade: '0', ...filter })
  await signedIn()
  await open(peopleList)
  await see('34人')
  // Repeated taps go from descending to ascending to no direction. In the third round isAsc must
  // not be sent at all.
  for (const direction of [{ isAsc: 'DESC' }, { isAsc: 'ASC' }, {}]) {
    await tap('团队排序')
    await asks({ sortKey: 'childCount', ...direction })
  }
  await tap('金额排序')
  await fill('点击搜索会员名称', '木棉')
  await tap('搜索')
  await asks({ sortKey: 'numberCount', isAsc: 'DESC', keyword: '木棉' })
  await see('木棉')

  await tap('二级(8)')
  // Changing the level clears the keyword and the direction but keeps the sort key, and no sort
  // button looks pressed.
  await asks({ sortKey: 'numberCount', isAsc: '', grade: '1' })
  await see('青禾')
  await gone('木棉')
  expect(await page.getByRole('button', { pressed: true }).count()).toBe(0)
})

journey('The orders of all pages are listed by month, each month once', async (help) => {
  const { page, open, see, signedIn } = help
  await signedIn()
  await open(promotionOrders)
  await see('46单')
  const orders = page.locator('.month article')
  // Scrolling to the 20th and the 40th order makes the list load on, until all 46 are there. The
  // index counts from zero.
  for (const count of [20, 40]) await orders.nth(count - 1).scrollIntoViewIfNeeded()
  await see('没有更多了')
  const months = await page.locator('.month h2').allInnerTexts()
  // The set drops repeated months, so the two lists differ if a month has a second heading, for
  // example where a new page begins in the middle of it.
  expect([await orders.count(), months]).toEqual([46, [...new Set(months)]])
})

journey('The rankings show podium and own place, and recover from a failure', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  const list = [1, 2].map((uid) => ({ uid, nickname: `第${uid}位`, spreadCount: 9 - uid }))
  await signedIn('xinren')
  // A success without data has to count as a failure, and just once, so that loading again works.
  await school.order({ path: `${shop}/spread/rank`, body: { code: 200 }, times: 1 })
  await open(promoterRanking)
  await tap('重新加载')
  await see('木棉')
  await school.order({ path: `${shop}/spread/rank`, body: { code: 200, data: list } })
  await tap('月榜')
  await see('第1位')
  // The podium puts the second place before the first in the document, and a ranking of two leaves
  // no third name.
  expect(await page.locator('.podium .name').allInnerTexts()).toEqual(['第2位', '第1位'])

  await open(commissionRanking)
  await see('您目前暂无排名')
  await see('￥316.80')
  await school.order({ path: `${shop}/commission/place`, body: { code: 200, data: 7 } })
  await tap('周排行')
  await see('7名')
  await tap('月排行')
  await see('￥1267.20')
})
