/*
 * Covers what a member collects: points from signing in, coupons, levels and experience. Journeys
 * act on one page and then check that the figures on related pages follow, also when an answer is
 * refused, lost or a day old. The figures build on the member's start of 860 points and 22
 * sign-ins, so one sign-in makes 875 and 23.
 */
import { posted, shop } from '../../browser/steps/checkout'
import { comeBack } from '../../browser/comeBack'
import { expect, journey, type Help } from '../../browser/journey'

const member = (name: string) => `/packages/shop/pages/users/${name}/index`
/**
 * The refusal sits in the body's `code`, with a message that the page shows, and not in the HTTP
 * status.
 */
const refusal = { code: 500, msg: '稍后再试' }

/**
 * The counter is compared as four characters, '0022' for 22 days and '----' while the number is
 * unknown.
 */
const counterReads = ({ page }: Help, days: string) =>
  page.locator('.counter', { hasText: days }).waitFor()

journey('A sign-in counts once, and the points page below knows of it', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await signedIn()
  await open(member('user_integral'))
  await see('860')
  await tap('分值提升')
  await tap('每日签到可获得积分奖励')
  await counterReads(help, '0022')
  await school.order({ path: `${shop}/sign/today`, delay: 500 })
  // Both clicks run in one go inside the browser, before the page can react to the first. The
  // delayed answer keeps that first request open, and the count below proves that no second one
  // was sent.
  await page.getByRole('button', { name: '立即签到' }).evaluate((button: HTMLElement) => {
    button.click()
    button.click()
  })
  await see('获得15积分')
  await tap('好的')
  await see('已签到')
  await see('积分: 875')
  await see('连续签到第5天')
  await counterReads(help, '0023')
  expect(await school.requests(`${shop}/sign/today`)).toHaveLength(1)

  // The points page was opened before the sign-in, so it has to replace its 860 by 875.
  await page.goBack()
  await see('当前积分')
  await see('875')
})

journey('A sign-in adds to the member’s points even without the counter', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await school.order({ path: `${shop}/sign/user`, body: refusal, times: 1 })
  await signedIn()
  await open(member('user_sgin'))
  await see('稍后再试')
  await counterReads(help, '----')
  await tap('立即签到')
  await tap('好的')
  await see('积分: 875')
  // The sign-in has to fill in the counter that the refused request left empty.
  await counterReads(help, '0023')
  await tap('点击查看更多')
  await see('连续签到第1天')
  // `data-page` holds the path without its leading slash, hence `slice(1)`. Scrolling to the last
  // record loads further ones, repeated until all 23 are there.
  const records = page.locator(`[data-page="${member('user_sgin_list').slice(1)}"] .movement`)
  const leaf = () => records.last().scrollIntoViewIfNeeded()
  await expect.poll(() => leaf().then(() => records.count())).toBe(23)
})

journey('A sign-in whose answer is lost shows as done, with its points', async (help) => {
  const { open, tap, see, signedIn, school } = help
  await school.order({ path: `${shop}/sign/today`, lose: true })
  await signedIn()
  await open(member('user_sgin'))
  await counterReads(help, '0022')
  await tap('立即签到')
  // No success message is expected, as the answer never arrives; the page has to find out by
  // itself that the sign-in counted.
  await see('已签到')
  await see('积分: 875')
  await counterReads(help, '0023')
})

journey('The lottery’s banner says when there is none, and else leads to it', async (help) => {
  const { open, tap, see, at, signedIn, school } = help
  await school.order({ path: `${shop}/lottery/open`, body: { code: 200, data: 0 }, times: 1 })
  await signedIn('xinren')
  await open(member('user_integral'))
  await see('暂无积分记录哦～')
  await tap('积分抽大奖')
  await see('暂无活动')
  // The 0 was good for one answer, so the second tap has to ask anew and finds the lottery open.
  await tap('积分抽大奖')
  await at('/packages/shop/pages/activity/lottery/grids/index')
})

journey('A coupon of the centre is claimed once, and then belongs to the member', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await signedIn('xinren')
  await open(member('user_get_coupon'))
  await tap(page.getByText('限量大额券'))
  await see('优惠券已被领完')
  await tap('商品券')
  await tap(page.getByText('教材券'))
  await see('已领取')
  await tap('已领取')
  await open(member('user_coupon'))
  await see('￥5.50')
  await see('满0元可用')
  // The two posts are the coupon that had run out and the one that was claimed. The tap on '已领取'
  // must not add a third.
  expect(await posted(help, 'coupon/receive')).toHaveLength(2)

  await tap('未使用')
  await expect.poll(() => school.requests(`${shop}/coupon/mine`)).toHaveLength(2)
  await tap('已使用/过期')
  await see('暂无优惠券')
})

journey('The level page shows the progress, and requests refused levels again', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await school.order({ path: `${shop}/level/list`, body: refusal, times: 1 })
  await signedIn()
  await open(member('user_vip'))
  await see('黄金会员')
  await see('经验值明细')
  await tap('重新加载')
  await see('3000')
  const filled = await page.getByLabel('等级进度').getAttribute('aria-valuenow')
  // `toBeCloseTo` tolerates the fractions of a computed percentage, within 0.005 by default.
  expect(Number(filled)).toBeCloseTo(38)
})

journey('Experience that was earned from the level page counts on the way back', async (help) => {
  const { page, open, tap, see, signedIn } = help
  const experience = () => page.locator('p.figures').first().textContent()
  await signedIn()
  await open(member('user_vip'))
  await see('经验值明细')
  const before = Number(await experience())
  await tap(page.getByText('去获取').first())
  await tap('立即签到')
  await tap('好的')
  await tap('返回')
  // The level page has stayed open beneath, so its figure must grow by the 5 that the sign-in
  // earned. Polling allows for the new request.
  await expect.poll(experience).toBe(String(before + 5))
})

journey('A sign-in page that stays open accepts the next day’s sign-in too', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await signedIn()
  await open(member('user_sgin'))
  await tap('立即签到')
  await tap('好的')
  await see('已签到')
  // The shop moves on by 24 * 3600 = 86,400 seconds, one day, before the page comes back;
  // otherwise it would still find today's sign-in done.
  await school.setAhead(24 * 3600)
  await comeBack(page, 24)
  await tap('立即签到')
  await see('获得15积分')
})
