/*
 * Visits the brand site as a desktop and as a phone, including the redirect to the fitting page,
 * the jumps to a section and the form for a trial. Section jumps are checked by the distance of a
 * block from the top of the window, which has to equal the height of the header.
 */
import type { Page } from 'playwright-core'
import { passFor } from '../../browser/devices'
import { drag } from '../../browser/drag'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { webPages } from '../../browser/steps/webPages'

const site = `${webPages}/brand`
const trial = '/consume2/common/addOrgfree'

const topOf = async (page: Page, block: string) => (await page.locator(block).boundingBox())!.y
const stepsInHistory = (page: Page) => page.evaluate(() => history.length)

journey('A desktop finds its way through the brand site', async ({ page, tap, see, gone }) => {
  const link = (name: string) => page.getByRole('link', { name })
  await page.setViewportSize({ width: 1200, height: 700 })
  const before = await stepsInHistory(page)
  // Waits only for the commit, as the page moves on to another address while loading.
  await page.goto(`${site}/about-mobile.html`, { waitUntil: 'commit' })
  await page.waitForURL('**/about.html')
  // One entry for the visit and none for the redirect, so going back does not run into it again.
  expect(await stepsInHistory(page)).toBe(before + 1)

  // At this width, a rem is 10 px and the header is five rem high.
  await tap(link('合作案例'))
  await page.waitForURL('**/pc.html#nav11')
  // A precision of -0.5 allows a difference of about 1.6 pixels.
  await expect.poll(() => topOf(page, '#nav11')).toBeCloseTo(50, -0.5)
  await tap(link('网校平台'))
  await expect.poll(() => topOf(page, '#nav2')).toBeCloseTo(50, -0.5)
  await tap('下载APP')
  await see('扫码下载听课小程序')
  await page.touchscreen.tap(20, 650)
  await gone('扫码下载听课小程序')
})

journey('A trial request is sent once, and is kept without an answer', async (help) => {
  const { page, tap, fill, see, gone, school } = help
  await page.setViewportSize({ width: 1200, height: 700 })
  await page.goto(`${site}/pc.html`)
  await tap('点击免费试用')
  // One digit short, so the form has to refuse it without sending.
  await fill('请输入你的手机号', '1390013900')
  await tap('提交')
  await see('请输入你的姓名!')
  await see('请输入正确的手机号!')
  await fill('请输入你的姓名', '王校长')
  await fill('请输入你的手机号', '13900139000')
  await gone('请输入正确的手机号!')
  await school.order({ path: trial, status: 502, times: 1 })
  await tap('提交')
  await see('网络异常请重试！')
  await school.order({ path: trial, body: { code: 500, msg: '今天的名额已满' }, times: 1 })
  await tap('提交')
  await see('今天的名额已满')

  const letThrough = await hold(page, trial)
  await tap('提交')
  // Submits again while the first request is still held, which must not send a second one.
  await page.getByPlaceholder('请输入你的姓名').press('Enter')
  await letThrough()
  await gone('请填入你的个人信息')
  const sent = await school.requests(trial)
  // The three are the 502, the refusal and the accepted one. Neither the invalid number nor the
  // second submission reached the school.
  expect(sent.map(({ body }) => decodeURIComponent(body))).toEqual(
    Array(3).fill('name=王校长&phone=13900139000&remark='),
  )
  expect(await page.getByPlaceholder('请输入你的姓名').inputValue()).toBe('')
})

journey('A phone has its own brand site', async ({ page, tap, fill, see, gone, school }) => {
  await passFor(page, 'iPhone')
  await page.goto(`${site}/pc.html`, { waitUntil: 'commit' })
  await page.waitForURL('**/mobile.html')
  // The banners rotate, so the last one comes before the first.
  await drag(page.locator('#slides'), { x: 150 })
  const lastBanner = page.locator('.banner').last()
  await expect.poll(async () => (await lastBanner.boundingBox())!.x).toBe(0)
  await tap('菜单')
  await tap(page.getByRole('link', { name: '合作案例' }))
  // A rem is 390 / 23.4375 = 16.64 pixels here, so a header of 3.25 rem is about 54 high.
  await expect.poll(() => topOf(page, '#nav9')).toBeCloseTo((3.25 * 390) / 23.4375, -0.5)

  await tap(page.getByRole('button', { name: '免费试用' }))
  await fill('请输入你的姓名', '王校长')
  await tap('提交')
  await see('请输入正确的手机号')
  await fill('请输入你的手机号', '13900139000')
  await tap('提交')
  await gone('请填入你的个人信息免费试用')
  // The attempt without a phone number was not sent.
  expect(await school.requests(trial)).toHaveLength(1)
  // On a tablet that lies on its side, the form is higher than the screen.
  await page.setViewportSize({ width: 1280, height: 740 })
  await tap(page.getByRole('button', { name: '免费试用' }))
  await tap('取消')
  await gone('请填入你的个人信息免费试用')
  await tap('关于我们')
  await see('您身边的建工培训专家')
})
