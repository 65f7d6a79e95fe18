/*
 * Walks through the shop's bargains in a browser: starting one, helping a friend with a cut,
 * paying and buying. Each journey works through the steps in `help`, such as `open`, `tap` and
 * `see`, while `school.order` sets how coming requests to a path are answered. Such an order, like
 * a `hold`, has to stand before the step that sends the request. `posted` then tells what really
 * reached the shop.
 */
import {
  bargainList,
  bargainPage,
  bargainRecords,
  sharedLinks,
} from '../../browser/steps/activities'
import { checkout, payResult, posted, shop } from '../../browser/steps/checkout'
import { expectCode } from '../../browser/expectCode'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { signIn } from '../../browser/steps/signIn'

journey('A guest signs in, starts a bargain at the second try and asks for help', async (help) => {
  const { page, open, tap, see, gone, school } = help
  const links = await sharedLinks(help)
  await open(bargainList)
  await tap(page.getByRole('button', { name: /直播课连麦话筒/ }))
  await tap('立即参与砍价')
  await signIn(help)

  await see(/已有\d+位好友砍价成功/)
  const path = `${shop}/bargain/start`
  await school.order({ path, body: { code: 500, msg: '活动太火爆' }, times: 1 })
  await tap('立即参与砍价')
  await see('活动太火爆')
  // The answer is held back so that both clicks fall into the time of waiting. Of the two posts
  // counted below, the first is the refused try, so the double click may add only one.
  const letThrough = await hold(page, path)
  await page.getByRole('button', { name: '立即参与砍价' }).dblclick()
  await letThrough()
  await see('您已砍掉18.00元')
  expect(await posted(help, 'bargain/start')).toHaveLength(2)

  await tap(page.getByRole('dialog').getByRole('button', { name: '邀请好友帮砍价' }))
  // The poster's code and the shared link must carry the same query. Its `spread` is the learner
  // who started the bargain, 1001 in both places.
  const query = 'id=7307&startBargainUid=1001&storeBargainId=10&spread=1001&orgDeptId=697'
  const href = `https://learn.example/mobile${bargainPage}?${query}`
  await expectCode(page.getByAltText('分享海报'), href, { x: 752, y: 1256, width: 332 })
  await tap('微信好友')
  await gone('微信好友')
  expect(links).toMatchObject([{ href, title: '您的好友林小满' }])
})

journey('A bargain whose start got no answer still gets its first cut', async (help) => {
  const { open, tap, see, signedIn, school } = help
  await signedIn()
  await open(`${bargainPage}?id=7307`)
  // Only the first start is lost and the journey taps only once, so the page has to reach the cut
  // without the learner's help.
  await school.order({ path: `${shop}/bargain/start`, lose: true, times: 1 })
  await tap('立即参与砍价')
  await see('您已砍掉18.00元')
})

journey('A friend’s link survives the sign-in, and a refused cut keeps the list', async (help) => {
  const { open, tap, see, school } = help
  await open(`${bargainPage}?id=7305&startBargainUid=2001&storeBargainId=6`)
  await tap('立即参与砍价')
  await signIn(help)

  const body = { code: 500, msg: '稍后再试' }
  await school.order({ path: `${shop}/bargain/help`, body, times: 1 })
  await tap('帮好友砍一刀')
  await see('稍后再试')
  // The list has to outlast the refusal; a page that replaced it with an error would fail here.
  await see('吴思远')
  await tap('帮好友砍一刀')
  await see(/^\s*帮好友砍掉/)
  await tap('关闭')
  await see('已成功帮助好友砍价')
  await see('林小满')
})

journey(
  'Lost answers leave a friend neither without a button nor with a spent one',
  async (help) => {
    const { open, tap, see, gone, school } = help
    await open(`${bargainPage}?id=7305&startBargainUid=2001&storeBargainId=6`)
    await tap('立即参与砍价')
    // Ordered only after the page has loaded as a guest, so that the lost answer is the one asked
    // for around the sign-in.
    await school.order({ path: `${shop}/bargain/detail`, lose: true, times: 1 })
    await signIn(help)

    await school.order({ path: `${shop}/bargain/help`, lose: true, times: 1 })
    await tap('帮好友砍一刀')
    await see('已成功帮助好友砍价')
    await gone('帮好友砍一刀')
  },
)

journey('A friend who scans a poster is offered a bargain of their own', async (help) => {
  const { open, tap, see, signedIn } = help
  await signedIn('xinren')
  // Encoding keeps the `&` inside the one value: `scene` arrives as `id=7301&spread=1001`, not as
  // two parameters.
  await open(`${bargainPage}?scene=${encodeURIComponent('id=7301&spread=1001')}`)
  await tap('我也要参与')
  await see('立即参与砍价')
})

journey('A bargain’s price and what lies below wait for its progress', async (help) => {
  const { page, open, see, signedIn } = help
  await signedIn()
  const letThrough = await hold(page, `${shop}/bargain/user`)
  const waiting = page.locator('body', { hasText: '当前: ￥--', hasNotText: '商品详情' })
  // The wait starts together with the opening, because this state may be over by the time `open`
  // returns. The details then appear while the progress is still held, but the price stays `--`
  // until it arrives.
  await Promise.all([waiting.waitFor(), open(`${bargainPage}?id=7301`)])
  await see('商品详情')
  await see('￥--')
  await letThrough()
  await see('￥2811')
})

journey('Bargains are cancelled, paid and bought from their records', async (help) => {
  const { page, open, at, tap, see, gone, signedIn } = help
  await signedIn()
  const letThrough = await hold(page, `${shop}/bargain/user`)
  await open(bargainRecords)
  const won = page.locator('.record', { hasText: '降噪听课耳机' })
  await won.waitFor()
  // `count` does not wait, hence the `waitFor` before it. Until the progress is known, the record
  // may show a single button.
  expect(await won.getByRole('button').count()).toBe(1)
  await letThrough()
  await tap('取消砍价')
  await tap('确定')
  await see('取消成功')
  await gone('继续砍价')

  await tap('立即付款')
  await tap('余额支付')
  await gone('立即付款')

  // Two bargains are cut to the end, but only this one has not been bought.
  await see(/已砍至最低价，.*前有效/)
  expect(await page.getByText('待购买').count()).toBe(1)
  await tap('去购买')
  await tap('立即支付')
  await at(checkout)
  expect((await posted(help, 'order/pre'))[0].orderDetails).toEqual([
    { bargainId: 7304, bargainUserId: 2, attrValueId: 410101, productId: 4101, productNum: 1 },
  ])

  await see('[默认]')
  await tap('立即结算')
  await tap('完成支付')
  await at(payResult)
  // The way back skips the checkout: from the result to the bargain, then to the records.
  await tap('返回')
  await at(bargainPage)
  await tap('返回')
  await at(bargainRecords)
  await gone('待购买')
})

journey('Only a refusal closes a bargain, and only before it has shown', async (help) => {
  const { open, at, tap, see, signedIn, school, page } = help
  const path = `${shop}/bargain/detail`
  await signedIn()
  await school.order({ path, lose: true, times: 1 })
  await open(`${bargainPage}?id=7301`)
  await tap('重新加载')
  await see('邀请好友帮砍价')
  await tap('返回砍价列表')
  await at(bargainList)

  await page.clock.install()
  await school.order({ path, body: { code: 500, msg: '系统维护中' }, times: 1 })
  await tap('返回')
  await see('系统维护中')
  // Three seconds pass at once, so a page that leaves with a delay would be gone before the next
  // tap.
  await page.clock.fastForward(3000)
  await tap('展开更多')
  await see('关闭展开')

  await open(`${bargainPage}?id=undefined`)
  await at(bargainList)
  await tap('返回')
  await at('/views/homes/home/home')
})
