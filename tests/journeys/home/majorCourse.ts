/*
 * Covers the tab with the plans and promotions of a major: signing up from a plan, receiving
 * coupons and returning to the tab. The checks combine what is marked on screen with how often the
 * school was asked. Orders for failing answers are mostly placed after the tab has loaded, so that
 * they hit only the step under test.
 */
import { expect, journey } from '../../browser/journey'
import { coursePage } from '../../browser/steps/coursePage'

const tab = '/views/majors/course/majorCourse'
/**
 * The order matters, because a later journey picks the third path by its index and compares the
 * counts in this order.
 */
const promotions = ['coupons', 'seckill/index', 'combination/index', 'bargain/index'].map(
  (path) => `/api-shop/front/${path}`,
)

journey('The plan on show decides what a learner signs up for', async (help) => {
  const { page, open, tap, see, gone, at, signedIn } = help
  const onTop = page.locator('[data-page]:not(.covered)')
  // Several kinds of buttons can be pressed at once. The text 班 narrows them down to the plans on
  // the page in front.
  const marked = onTop.locator('[aria-pressed=true]', { hasText: '班' }).first()

  await signedIn()
  await open(tab)
  await tap('考前冲刺班')
  await see('冲刺联报')
  await gone('全科联报')
  await tap('报名')
  await see('暂无课程')
  await tap('关闭')

  await tap('全程无忧班')
  // More than one entry has a 报名 button, so the tap is limited to the list item of 全科联报.
  await tap(onTop.getByRole('listitem').filter({ hasText: '全科联报' }).getByText('报名'))
  await tap(page.getByRole('dialog').getByText('消防设施操作员零基础直达班'))
  await tap('立即报名')
  await at(coursePage)
  expect(new URL(page.url()).searchParams.get('id')).toBe('11503')

  await page.goBack()
  await at(tab)
  // Another plan is chosen just before leaving. On the return 全程无忧班 has to be marked again, with
  // its own contents.
  await tap('考前冲刺班')
  await tap('首页')
  await tap('选课')
  await see('全科联报')
  await expect.poll(() => marked.innerText()).toBe('全程无忧班')
})

journey('In an outage, a return to the tab asks for its topics alone', async (help) => {
  const { open, tap, see, signedIn, school } = help
  const plans = '/api-pro/school/course/topic/class/list'
  await signedIn()
  await open(tab)
  await see('全科联报')
  await school.order({ path: '/api-pro/school/course/topic/list', lose: true })
  await tap('首页')
  await tap('选课')
  await see('网络异常请重试！')
  // The one request stems from the opening. The return asks for the topics, fails there and must
  // not ask for the plans again.
  expect(await school.requests(plans)).toHaveLength(1)
})

journey('A coupon is received once', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  // Both filters have to match the same button, so the amount alone tells the coupons apart.
  const coupon = (amount: string) =>
    page.getByRole('button').filter({ hasText: '满减券' }).filter({ hasText: amount })

  await open(`${tab}?majorId=11`)
  await tap(coupon('满99可用'))
  await at('/packages/shop/pages/users/login/index')

  await signedIn()
  await open(tab)
  // Two clicks in quick succession must still end in a success and a single mark as received.
  await coupon('满99可用').dblclick()
  await see('领取成功')
  await coupon('满99可用').filter({ hasText: '已领取' }).waitFor()
  await tap(coupon('满99可用'))
  await see('您已领取过该优惠券')
  await tap(coupon('满1980可用'))
  await see('优惠券已被领完')
  // A coupon that has run out was not received, so it must not get the mark.
  await coupon('满1980可用').filter({ hasNotText: '已领取' }).waitFor()
  // Nothing resets the record in this journey, so the count covers it from the guest's first tap
  // on.
  expect((await school.requests('/api-shop/front/coupon/receive')).length).toBe(4)
})

journey('A coupon whose receipt got no answer is no longer offered', async (help) => {
  const { page, open, tap, signedIn, school } = help
  const coupon = page.getByRole('button').filter({ hasText: '满99可用' })
  await signedIn()
  await open(tab)
  // The answer is lost once, after which the coupon has to show as received without a second tap.
  await school.order({ path: '/api-shop/front/coupon/receive', lose: 'gateway', times: 1 })
  await tap(coupon)
  await coupon.filter({ hasText: '已领取' }).waitFor()
})

journey(
  'A coupon that was received without an answer on a bad line counts as received',
  async (help) => {
    const { page, open, tap, see, signedIn, school } = help
    const coupon = page.getByRole('button').filter({ hasText: '满99可用' })
    await signedIn()
    await open(tab)
    await coupon.waitFor()
    // Placed once the coupon is on show, because the tab needs its list first.
    await school.order({ path: '/api-shop/front/coupon', lose: 'gateway' })
    await tap(coupon)
    await see('网络异常请重试！')
    // Lifts the loss, so the second tap gets an answer and the coupon can be marked.
    await school.reset()
    await tap(coupon)
    await coupon.filter({ hasText: '已领取' }).waitFor()
  },
)

journey('Each return to the tab brings the promotions up to date', async (help) => {
  const { open, tap, see, gone, signedIn, school } = help
  const asked = async () =>
    (await Promise.all(promotions.map((path) => school.requests(path)))).map(({ length }) => length)

  await signedIn()
  await open(tab)
  await see('超值拼团')
  await see('辅导方案')
  expect(await asked()).toEqual([1, 1, 1, 1])

  await tap('学习')
  // Clears the counts while another tab is in front, so that they cover the return alone. The
  // order has to follow, since a reset would lift it too.
  await school.reset()
  // The third promotion now has no data, so its block has to go while the others stay.
  await school.order({ path: promotions[2]!, body: { code: 200, data: null } })
  await tap('选课')
  await gone('超值拼团')
  await see('砍价特惠')
  await expect.poll(asked).toEqual([1, 1, 1, 1])
})
