/*
 * Alters the shop's answers on their way to the page, field by field through `changeAnswers`, and
 * checks that pages cope with absent fields and with zeros sent as text. The table pairs an
 * address with the fields to drop and a text that must still appear.
 */
import { changeAnswers } from '../../browser/changeAnswers'
import { expect, journey } from '../../browser/journey'
import { bargainPage, groupPage, seckillList } from '../../browser/steps/activities'
import { courseCheckout, shop } from '../../browser/steps/checkout'

const pages = '/packages/shop/pages'

/** The page, the fields that are missing in its answers, and something that still shows. */
const gaps: [string, string[], string | RegExp][] = [
  [`${pages}/goods_details/index?id=4101`, ['storeName', 'attrValues'], '立即购买'],
  [`${pages}/news_details/index?id=101`, ['title'], '资讯详情'],
  [courseCheckout, ['orderDetailList', 'orderProNum'], '[默认]'],
  [seckillList, ['time'], '马上抢'],
  [`${groupPage}?id=5`, ['people', 'count', 'stopTime'], '大家都在拼'],
  [`${bargainPage}?id=7301`, ['bargainPercent', 'stopTime', 'sales'], '邀请好友帮砍价'],
]

journey('A 0 counts for nothing, even if it comes as a text', async (help) => {
  const { page, signedIn, open, see } = help
  // In JavaScript '0' is truthy while 0 is not, so a plain truth test would take the text for some
  // points and leave the checkbox enabled.
  await changeAnswers(page, shop, (_, value) => (value === 0 ? '0' : value))
  await signedIn('xinren')
  await open(`${pages}/users/goods_comment_list/index?productId=1104`)
  await page.getByLabel('3星').waitFor()
  await open(courseCheckout)
  await see('当前积分 0')
  expect(await page.getByRole('checkbox').isDisabled()).toBe(true)
})

for (const [address, fields, shown] of gaps)
  journey(`A page works without ${fields.join(', ')}`, async ({ page, signedIn, open, see }) => {
    await changeAnswers(page, shop, (name, value) => (fields.includes(name) ? undefined : value))
    await signedIn()
    await open(address)
    await see(shown)
    // The text is read once, so the page must have finished loading first; a later answer could
    // still bring in a NaN.
    await page.waitForLoadState('networkidle')
    expect(await page.locator('body').innerText()).not.toMatch(/NaN|undefined|null/)
  })
