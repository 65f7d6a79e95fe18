/*
 * Checks the timed sales of the shop: their slots, the purchase of a product and what happens as
 * time passes. `school.order` sets the slots and their states, and the page's clock is moved by
 * hand, so that hours pass at once. The clock has to be installed before the page opens, or its
 * timers would run on real time.
 */
import { seckillList, seckillPage } from '../../browser/steps/activities'
import { checkout, posted, shop } from '../../browser/steps/checkout'
import { changeAnswers } from '../../browser/changeAnswers'
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

journey('Late rows stay out of another slot, and refused slots load again', async (help) => {
  const { page, open, tap, see, school } = help
  const body = { code: 500, msg: '系统维护中' }
  await school.order({ path: `${shop}/seckill/header`, body, times: 1 })
  // Holds only the rows of the first slot. Those of the second load at once, so the held ones
  // arrive when another tab is already chosen and must not appear there.
  const letThrough = await hold(page, `${shop}/seckill/list`, { times: 1 })
  await open(seckillList)
  await tap('重新加载')
  await tap(page.getByRole('tab').nth(1))
  await see('直播课连麦话筒')
  await letThrough()
  await see('未开始')
  expect(await page.getByText('题海刷题营').count()).toBe(0)

  await tap(page.getByRole('tab').nth(3))
  await see('本场暂无商品')
})

journey(
  'Goods without options are bought by their only SKU, until the time is up',
  async (help) => {
    const { page, open, at, tap, see, signedIn } = help
    await page.clock.install()
    await signedIn()
    await open(`${seckillPage}?id=7104`)
    await tap('立即购买')
    const quantity = page.getByRole('dialog').getByRole('textbox')
    await quantity.fill('2')
    await tap('立即购买')
    await see('该商品每人限购1盒')
    // Two are more than the limit allows, but an empty field is accepted and ordered as one.
    await quantity.fill('')
    await tap('立即购买')
    await at(checkout)
    expect((await posted(help, 'order/pre'))[0].orderDetails).toEqual([
      { attrValueId: 150101, seckillId: 7104, productNum: 1, productId: 1501 },
    ])

    await tap('返回')
    await at(seckillPage)
    await page.clock.fastForward('02:00:01')
    await see('已结束')
    await tap('单独购买')
    await at('/packages/shop/pages/goods_details/index')
    await see('加入购物车')
  },
)

journey('The page names the price of the chosen option', async (help) => {
  const { page, open, tap, see, gone } = help
  await changeAnswers(page, `${shop}/seckill/detail`, (name, value) =>
    name === '暖橙' ? { ...(value as object), price: '109.00' } : value,
  )
  await open(`${seckillPage}?id=7105`)
  await see('¥99')
  await tap('立即购买')
  await tap('暖橙')
  await tap('关闭')
  // The dialog has to be gone first, so that the price is read from the page and not from the
  // dialog.
  await gone('关闭')
  await see('¥109')
})

journey('A day without slots leads to the home tab', async ({ open, at, see, school }) => {
  // The shop sends an empty text instead of a list here. Without `times`, this holds for later
  // requests too.
  await school.order({ path: `${shop}/seckill/header`, body: { code: 200, data: '' } })
  await open(seckillList)
  await see('暂无秒杀活动')
  await at('/views/homes/home/home')
})

journey('A list that stays open knows which slot has ended', async (help) => {
  const { page, open, see, gone, school } = help
  await open(seckillList)
  await see('马上抢')
  const over = { id: 10, time: '08:00,10:00', status: -1, statusName: '已结束' }
  const next = { id: 11, time: '10:00,12:00', status: 2, statusName: '抢购中' }
  await school.order({ path: `${shop}/seckill/header`, body: { code: 200, data: [over, next] } })
  // The page is not opened again; returning to it has to be enough to fetch the slots anew.
  await comeBack(page)
  await gone('马上抢')
  await see('已结束')
})

journey('A slot opens at its start, even if the first request comes too early', async (help) => {
  const { page, open, tap, see, school } = help
  const next = { id: 11, time: '10:00,12:00', status: 1, statusName: '未开始' }
  const path = `${shop}/seckill/header`
  // Two answers come too early: the one on opening at 09:59:30 and the one at 10:00:00, when the
  // shop still reports the slot as not started.
  await school.order({ path, body: { code: 200, data: [next] }, times: 2 })
  await page.clock.install({ time: new Date('2027-03-03T09:59:30+08:00') })
  await open(seckillList)
  await see('未开始')
  const asked = page.waitForResponse(new RegExp(path))
  await page.clock.pauseAt(new Date('2027-03-03T10:00:00+08:00'))
  // The early answer must have arrived in full before the order below replaces it.
  await (await asked).finished()
  const later = { id: 13, time: '12:00,14:00', status: 1, statusName: '即将开始' }
  await school.order({ path, body: { code: 200, data: [{ ...next, status: 2 }, later] } })
  await page.clock.fastForward(3000)
  await page.clock.resume()
  await see('马上抢')

  // Now the shop has noticed the start, so there is nothing more to ask.
  await page.clock.fastForward(60_000)
  await tap('即将开始')
  await see('本场暂无商品')
  // Opening, the start and one repetition make three. The minute that passed since then must not
  // add a fourth.
  expect(await school.requests(path)).toHaveLength(3)
})
