/*
 * Measures elements on a small screen and with enlarged letters, to find text that wraps, buttons
 * that are cut off and content that overflows. The screen size or the added style is set before
 * the pages open, so they are laid out with it from the start. Where possible, boxes are compared
 * with each other and not with fixed numbers, which would depend on the font.
 */
import type { Locator } from 'playwright-core'
import { expect, journey } from '../../browser/journey'

const smallest = { width: 320, height: 568 }
/**
 * An element that is not visible has no box. Reading a side of the result then throws, so the
 * journey fails instead of comparing nothing.
 */
const boxOf = async (thing: Locator) => (await thing.boundingBox())!

journey('On a small phone an invoice’s buttons show whole', async (help) => {
  const { page, open, tap, signedIn } = help
  await page.setViewportSize(smallest)
  await signedIn()
  await open('/packages/me/views/myInvoice/myInvoice')
  await tap(page.getByRole('button', { name: '发票申请' }).first())
  // For example, a label 28 wide and 20 high passes, as 28 is more than 10. With its characters
  // stacked it would be about 14 wide and 40 high, and 14 is not more than 20.
  const search = await boxOf(page.getByText('查询', { exact: true }))
  // Its two characters stand side by side, however narrow the font draws them.
  expect(search.width).toBeGreaterThan(search.height / 2)

  const form = page.getByRole('dialog', { name: '申请发票' })
  // The second choice adds the field for the company's name. The journey waits for it because the
  // form has to be measured at its longer size.
  await tap(form.getByRole('radio').nth(1))
  await form.getByPlaceholder('请输入企业名称').waitFor()
  const card = await boxOf(form.locator('.card'))
  const apply = await boxOf(form.getByRole('button', { name: '申请', exact: true }))
  expect(apply.y + apply.height).toBeLessThan(card.y + card.height)
})

journey('On a small phone the tags of my courses keep to one line', async (help) => {
  const { page, open, see, signedIn } = help
  await page.setViewportSize(smallest)
  await signedIn()
  await open('/packages/me/views/myCourse/myCourse')
  await see('精讲班')
  // If the tags wrapped, their container would be higher than a single tag.
  const tags = page.locator('.my-course-card .tags').first()
  expect((await boxOf(tags)).height).toBe((await boxOf(tags.locator('.tag').first())).height)
})

journey('With the largest letters of a phone, nothing leaves the screen', async (help) => {
  const { page, open, signedIn } = help
  // An init script runs again in each document that loads, so the style survives the calls of open
  // below. It runs before the document is parsed, hence the wait for DOMContentLoaded.
  await page.addInitScript(() =>
    addEventListener('DOMContentLoaded', () => {
      document.documentElement.insertAdjacentHTML(
        'beforeend',
        '<style>* { -webkit-text-size-adjust: 145% !important }</style>',
      )
    }),
  )
  const rightEnd = async (thing: Locator) => {
    const { x, width } = await boxOf(thing)
    return x + width
  }
  await open('/packages/shop/pages/users/login/index')
  expect(await rightEnd(page.getByText('“隐私政策”'))).toBeLessThan(390)
  await signedIn()
  await open('/pages/order_addcart/order_addcart')
  // The screen is 390 wide, and the button has to keep more than 8 pixels from its edge.
  expect(await rightEnd(page.getByRole('button', { name: '立即下单' }))).toBeLessThan(390 - 8)
  await open('/packages/course/views/majors/newMajors')
  // The labels have four and two characters. If the longer one wrapped, its span would be higher
  // than the other.
  const [vocational, selfStudy] = await Promise.all(
    ['职业考试', '自考'].map((name) => boxOf(page.getByRole('tab', { name }).locator('span'))),
  )
  expect(vocational!.height).toBe(selfStudy!.height)
  await open('/views/me/me')
  const checkIn = page.getByRole('button', { name: '每日签到' })
  // The difference is above zero as soon as the content is higher than the tile that holds it.
  expect(await checkIn.evaluate((tile) => tile.scrollHeight - tile.clientHeight)).toBe(0)
})
