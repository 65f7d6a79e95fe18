/*
 * Covers the course page up to the order: claiming a free course, choosing a SKU or region, using
 * coupons and deciding between a seckill and the ordinary price. Most of the checks compare what
 * the page shows with the query that reaches the checkout, because a late or refused answer must
 * not separate the two. Answers are altered or held while the page is open, and the browser's
 * clock is moved to let a seckill begin or end. The order of these steps matters: the page first
 * has to show the old state before it can be seen to leave it.
 */
import { queryOf } from '../../browser/onPage'
import { coursePage, courseInfoPath, refusal } from '../../browser/steps/coursePage'
import { seckillPage } from '../../browser/steps/activities'
import { checkout, shop } from '../../browser/steps/checkout'
import { changeAnswers } from '../../browser/changeAnswers'
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { playPage, playsAt, recordsPath } from '../../browser/steps/lesson'
import { signIn } from '../../browser/steps/signIn'

const claimPath = '/api-pro/school/member/addFreeOrder'

journey('A free course is claimed once, and can be studied at once', async (help) => {
  const { page, signedIn, open, tap, see, at, school } = help
  await signedIn('xinren')
  await open(`${coursePage}?id=11151`)
  await see('免费')
  // The school answers with code 200 but status 0, once. The page must report a failure, keep the
  // button and still play the free part of the course.
  await school.order({ path: claimPath, body: { code: 200, data: { status: 0 } }, times: 1 })
  await tap('免费领课')
  await see('领取失败！')
  await playsAt(page, 1115101, 2)

  const letThrough = await hold(page, claimPath)
  await page.getByRole('button', { name: '免费领课' }).dblclick()
  await letThrough()
  await see('领课成功')
  // The refused claim and one from the double click make two; the second click was ignored while
  // the answer was held.
  expect(await school.requests(claimPath)).toHaveLength(2)
  await expect.poll(() => school.requests(courseInfoPath)).toHaveLength(3)
  await tap('关闭')
  await playsAt(page, 1115101, 2)
  await tap('目录')
  await tap('考试大纲与分值分布')
  await playsAt(page, 1115102, 0)
  await tap('去学习')
  await at(playPage)
  await see('下载视频')
})

journey('The order contains the SKU whose course shows', async (help) => {
  const { page, signedIn, open, tap, see, at, school } = help
  const sku = (name: string) => page.getByRole('radio', { name })
  await signedIn('xinren')
  await open(`${coursePage}?id=11503&goodsId=511503`)
  await tap('立即报名')
  await playsAt(page, 1110111, 2)
  // The answer for the first choice comes last, and must be ignored.
  const letThrough = await hold(page, courseInfoPath, { times: 1 })
  // The two taps follow each other while the first answer is held. ¥3980 belongs to 督学班 and has to
  // be there before and after the late answer.
  await tap(sku('精讲班'))
  await tap(sku('督学班'))
  await see('¥3980')
  await letThrough()
  await see('¥3980')
  // The record names the course and product that were playing, 11101 and 511101, and not the ids
  // from the address.
  const [record] = await school.requests(recordsPath)
  expect(JSON.parse(record!.body)).toMatchObject({ courseId: 11101, goodsId: 511101 })

  // A refused choice must go back to the last class that loaded. The order then has to contain
  // 51150303, the SKU of 督学班, and not the one just tapped.
  await school.order(refusal('该班级已满'))
  await tap(sku('精讲班'))
  await see('该班级已满')
  await expect.poll(() => sku('督学班').isChecked()).toBe(true)
  await tap('确定')
  await at(checkout)
  expect(queryOf(page)).toEqual({ isFromCourse: '1', attrValueId: '51150303', productId: '511503' })
})

journey('Of two SKUs for one course the chosen one is ordered, at its price', async (help) => {
  const { page, signedIn, open, tap, see, at } = help
  // Both SKUs belong to one course, so the course alone can't tell them apart. The id in the query
  // and the price, ¥699 or ¥799, show which one was taken.
  const tutored = page.getByRole('radio', { name: '含一对一答疑' })
  await signedIn('xinren')
  await open(`${coursePage}?id=11506`)
  await see('¥699')
  await tap('立即报名')
  await tap('确定')
  await at(checkout)
  expect(queryOf(page)).toMatchObject({ attrValueId: '51150601' })
  await page.goBack()
  await tap('立即报名')
  await tap(tutored)
  await tap('确定')
  await at(checkout)
  expect(queryOf(page)).toMatchObject({ attrValueId: '51150602' })
  await see(/799/)
  await page.goBack()
  // The choice outlasts the visit to the checkout.
  await see('¥799')
  // The textbook beside them is no course, so there is none to load.
  await tap('立即报名')
  await tap(page.getByRole('radio', { name: '配套教材' }))
  await tap('确定')
  await at(checkout)
  expect(queryOf(page)).toMatchObject({ attrValueId: '51150603' })
  await page.goBack()
  // Ordering the textbook leaves the page at the course and price that were chosen before it.
  await see('¥799')
})

journey('Anyone who chooses a SKU during a seckill hears of it before ordering', async (help) => {
  const { page, signedIn, open, tap, at } = help
  await signedIn('xinren')
  await open(`${coursePage}?id=11505`)
  await page.locator('.price-row', { hasText: '¥199' }).waitFor()
  await tap('立即报名')
  await tap('确定')
  // The offer appears after the choice is confirmed and before the checkout opens, so a learner
  // can still turn it down.
  await page.getByText('立即秒杀').waitFor()
  await tap('不参加活动，直接购买')
  await at(checkout)
  expect(queryOf(page)).toMatchObject({ attrValueId: '51150501' })
  // The seckill sells no textbook.
  await page.goBack()
  await tap('立即报名')
  // No offer may come between here and the checkout, because it concerns the course and not this
  // SKU.
  await tap(page.getByRole('radio', { name: '配套教材' }))
  await tap('确定')
  await at(checkout)
  expect(queryOf(page)).toMatchObject({ attrValueId: '51150503' })
})

journey('A course that is given away costs nothing, whatever its price was', async (help) => {
  const { page, signedIn, open, tap, see, at, gone } = help
  await signedIn('xinren')
  await open(`${coursePage}?id=11152`)
  await see('免费领课')
  await see('免费')
  await gone('¥59')
  await tap('分享')
  await tap('预览发图')
  await at('/packages/course/views/shareCourse/shareCourse')
  // The price must be 0 on the share page too, or the picture would advertise the old ¥59.
  expect(queryOf(page)).toMatchObject({ price: '0', tempPrice: '0' })
})

// `own` is the text on the region button before a choice: a region for the one account, a request
// to choose for the other.
for (const [learner, account, own] of [
  ['a self-study learner', 'zixue', '湖南'],
  ['anybody else', 'xiaoman', '请选择'],
] as const)
  journey(`The order of ${learner} names the region that the school has accepted`, async (help) => {
    const { page, signedIn, open, tap, see, at, school } = help
    await signedIn(account)
    await open(`${coursePage}?id=101001105`)
    await tap(own)
    await tap('广东')
    // This sentence shows that the course for 广东 has loaded, so there is an accepted region to
    // fall back on.
    await see('本班按广东考区的大纲和教材讲授。')

    await tap('地区')
    // 江苏 is refused, so the order must keep the label and the value of 广东 together. A mixture of
    // the two regions would be wrong.
    await school.order(refusal('该地区暂未开班'))
    await tap('江苏')
    await see('该地区暂未开班')
    await tap('立即报名')
    await at(checkout)
    expect(queryOf(page)).toMatchObject({ areaLabel: '广东', areaValue: '102' })
  })

journey('A received coupon lowers the price, if the course costs enough', async (help) => {
  const { signedIn, open, tap, see, gone, school } = help
  await signedIn('xinren')
  await open(`${coursePage}?id=11101`)
  await tap('满99减10')
  await tap(/老学员回馈券/)
  await see('领取成功')
  await gone('通用券')
  await tap('满99减10')
  await see('已领取')
  // The coupon was received, but the course costs too little for it, so no reduced price may show.
  // The next coupon does apply and gives ¥289.
  await gone(/劵后/)
  await tap(/新人立减券/)
  await see('劵后¥289')
  // Receiving coupons must not load the course again, so the request from opening the page remains
  // the only one.
  expect(await school.requests(courseInfoPath)).toHaveLength(1)

  await tap('服务')
  await see('在课程里提问，老师会在一个工作日内回答。')
  // More than one dialog can be in the document, so the visible close button is picked.
  await tap(help.page.getByRole('dialog').getByLabel('关闭').filter({ visible: true }))
  await tap('评价')
  await tap(/^好评\d/)
  await help.at('/packages/shop/pages/users/goods_comment_list/index')
})

journey('A guest who signs in for a coupon sees which ones they have already', async (help) => {
  const { open, tap, see, at } = help
  // The other device receives one of the coupons under the same account first. The guest's page
  // can't know that until after signing in, when it has to fetch the coupons anew.
  const other = await help.anotherDevice()
  await other.signedIn('xinren')
  await other.open(`${coursePage}?id=11101`)
  await other.tap('满99减10')
  await other.tap(/新人立减券/)
  await other.see('领取成功')

  await open(`${coursePage}?id=11101`)
  await tap('满99减10')
  await tap(/老学员回馈券/)
  await signIn(help, 'xinren')
  await at(coursePage)
  await see('已领取')
})

journey('A seckill that has begun meanwhile is the way to buy until it sells out', async (help) => {
  const { page, signedIn, open, tap, see, at } = help
  // The function below reads this variable for every value it passes on, so assigning a new object
  // changes the shop's answers at once. An empty object lets them through unaltered.
  let answers: Record<string, unknown> = { activityAllH5: [] }
  await changeAnswers(page, `${shop}/product/detail`, (name, value) => answers[name] ?? value)
  await signedIn('xinren')
  await open(`${coursePage}?id=11502`)
  await see('¥399')
  answers = {}
  // The page has to ask the shop again when the learner returns to it; nothing is reloaded.
  await comeBack(page)
  await see('仅剩50名')
  await tap('立即报名')
  await tap(page.getByRole('button', { name: '立即秒杀', exact: true }))
  await at(seckillPage)
  // `??` replaces only null and undefined, so this "0" gets through. With none left the ordinary
  // ¥399 returns, and the course can still be bought directly.
  answers = { quota: '0' }
  await page.goBack()
  await see('¥399')
  await tap('立即报名')
  await tap('不参加活动，直接购买')
  await at(checkout)
})

journey('A seckill that begins while the page is open is not missed', async (help) => {
  const { page, signedIn, open, tap, see } = help
  let answers: Record<string, unknown> = { activityAllH5: [] }
  await changeAnswers(page, `${shop}/product/detail`, (name, value) => answers[name] ?? value)
  // Installed before the page opens, so that its timers and its sense of how old an answer is
  // follow this clock.
  await page.clock.install()
  await signedIn('xinren')
  await open(`${coursePage}?id=11502`)
  await see('¥399')
  answers = {}
  // After 61 seconds the first answer is out of date. The tap must therefore bring up the seckill,
  // although the page began with none.
  await page.clock.fastForward(61_000)
  await tap('立即报名')
  await see('立即秒杀')
  await see('仅剩50名')

  await page.clock.fastForward(61_000)
  await tap('关闭')
  // The answer is out of date once more, but now the shop does not reply. Two seconds later the
  // offer must open from what is already known, so a slow shop can't block the button.
  const letThrough = await hold(page, `${shop}/product/detail`)
  await tap('立即报名')
  await page.clock.fastForward(2000)
  await see('立即秒杀')
  await letThrough()
})

journey('A seckill that begins while the learner chooses a class is not missed', async (help) => {
  const { page, signedIn, open, tap, see } = help
  let answers: Record<string, unknown> = { activityAllH5: [] }
  await changeAnswers(page, `${shop}/product/detail`, (name, value) => answers[name] ?? value)
  await page.clock.install()
  await signedIn('xinren')
  await open(`${coursePage}?id=11505`)
  await tap('立即报名')
  // The choice has to be open before the answers change. Otherwise the tap on 立即报名 could already
  // find the seckill, and 确定 would not be tested.
  await see('班级种类')
  answers = {}
  await page.clock.fastForward(61_000)
  await tap('确定')
  await see('立即秒杀')
})

journey('A free course is claimed even if its product has a seckill', async (help) => {
  const { page, signedIn, open, tap, see, school } = help
  await signedIn('xinren')
  // Only the page is told that this course is free, so the claim is answered here too.
  await school.order({ path: claimPath, body: { code: 200, data: { status: 1 } } })
  await changeAnswers(page, courseInfoPath, (name, value) => (name === 'isFreeGet' ? 1 : value))
  await open(`${coursePage}?id=11502`)
  // The seckill is visible, which proves that the page knows of it and still lets the free claim
  // take precedence.
  await see('参与秒杀')
  await see('免费')
  await tap('免费领课')
  await see('领课成功')
})

journey('A seckill is the way to buy only until it has ended', async (help) => {
  const { page, signedIn, open, tap, see, at } = help
  await page.clock.install()
  await signedIn('xinren')
  await open(`${coursePage}?id=11502`)
  await see('仅剩50名')
  await tap('立即报名')
  await tap('已有6人砍价成功')
  await at('/packages/shop/pages/activity/goods_bargain_details/index')
  // The query has to name both the bargain and the person who started it, and nothing else.
  expect(queryOf(page)).toEqual({ id: '7305', startBargainUid: '1002' })
  await page.goBack()

  await tap('立即报名')
  // The offer must be open before the time moves, since the case is a seckill that ends in front
  // of the learner.
  await page.getByRole('button', { name: '立即秒杀', exact: true }).waitFor()
  await page.clock.fastForward('02:00:05')
  // The price goes back to ¥399 without a reload, and the open dialog still leads to an ordinary
  // purchase.
  await see('¥399')
  await tap('不参加活动，直接购买')
  await at(checkout)
})
