/*
 * Journeys through sharing a course, as a link handed to `navigator.share` and as a poster drawn
 * on a page of its own. The browser's share function is replaced by one that leaves the link on
 * the body, in `data-shared`, where the test can read it. Pictures for the poster come through the
 * school's `convertToStream`, which is made to fail or wait.
 */
import { queryOf } from '../../browser/onPage'
import { coursePage } from '../../browser/steps/coursePage'
import { hold } from '../../browser/hold'
import { expectCode } from '../../browser/expectCode'
import { expect, journey } from '../../browser/journey'

const posterPage = '/packages/course/views/shareCourse/shareCourse'

journey('A course can be shared as a link and as a poster', async (help) => {
  const { page, signedIn, open, tap, see, at, school } = help
  // An init script runs before the page's own scripts on every load, so the replacement survives
  // navigation.
  await page.addInitScript(() => {
    navigator.share = async (link) => void (document.body.dataset.shared = link?.url)
  })
  await signedIn('xinren')
  await open(`${coursePage}?id=11101&activityId=31`)
  await tap('满99减10')
  await tap(/新人立减券/)
  // The price falls from 299 to 289, and both values must reach the poster's page in its query.
  await see('劵后¥289')
  await tap('分享')
  await tap('微信朋友圈')
  const query = 'id=11101&goodsId=511101&activityId=31&spread=1002&orgDeptId=697'
  const link = `https://learn.example/mobile${coursePage}?${query}`
  expect(await page.locator('body').getAttribute('data-shared')).toBe(link)

  // The poster is drawn without the cover.
  await school.order({ path: '/api-pro/common/convertToStream', status: 502, times: 1 })
  await tap('预览发图')
  await at(posterPage)
  expect(queryOf(page)).toMatchObject({ courseId: '11101', price: '299', tempPrice: '289' })
  // The code on the poster has to hold the very link that was shared above.
  await expectCode(page.getByAltText('分享海报'), link, { x: 392, y: 682, width: 290 })
  const saved = page.waitForEvent('download')
  await tap('保存相册')
  await see('图片已下载，快去分享朋友圈吧')
  expect((await saved).suggestedFilename()).toBe('分享海报.jpg')
  await at(coursePage)
})

journey(
  'A poster cannot be saved before it is drawn, and needs none of its pictures',
  async (help) => {
    const { page, open, tap, see, school, expectError } = help
    const path = '/api-pro/common/convertToStream'
    await school.order({ path, status: 500 })
    const letThrough = await hold(page, path)
    // The cover's address leads to nothing, and the browser logs that. The errors must be
    // announced before the page opens.
    expectError(/Failed to load resource.*blob:|Not allowed to load local resource/)
    await open(`${posterPage}?courseId=11101&courseName=课&icon=blob:gone&posterbackgd=ground.png`)
    // While the picture request is held the poster is unfinished, so saving has to be refused.
    await tap('保存相册')
    await see('保存失败')
    await tap('海报生成中')
    await see('您的海报尚未生成')
    // The request now goes on to its status 500, and the poster must appear nevertheless.
    await letThrough()
    await page.getByAltText('分享海报').waitFor()
  },
)

journey('After the choice of another class the link leads to that class', async (help) => {
  const { page, signedIn, open, tap, see } = help
  await page.addInitScript(() => {
    navigator.share = async (link) => {
      document.body.dataset.shared = link?.url
      // Browsers reject with `AbortError` when the user closes the share sheet. The page must not
      // report that as a failure, which the last line checks.
      throw new DOMException('Share canceled', 'AbortError')
    }
  })
  await signedIn('xinren')
  await open(`${coursePage}?id=11503`)
  await tap('立即报名')
  await tap(page.getByRole('radio', { name: '督学班' }))
  await see('¥3980')
  await tap(page.getByRole('dialog').getByLabel('关闭').filter({ visible: true }))
  await tap('分享')
  await tap('微信好友')
  const shared = () => page.locator('body').getAttribute('data-shared')
  // The closing `&` makes this match the whole id, 11504, and not the beginning of a longer one.
  await expect.poll(shared).toContain('?id=11504&')
  expect(await page.getByText('分享失败').count()).toBe(0)
})
