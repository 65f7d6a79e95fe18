/*
 * Delays chosen answers by a minute and checks the notice about a slow network: when it shows,
 * that it shows once, and what its button does. Delays are ordered before the step that sends the
 * request, and a retry succeeds only where the delay has run out or was removed. In some journeys
 * the button asks again in place, in others it loads the page anew, which the journeys tell apart
 * by waiting for the load event.
 */
import type { Page } from 'playwright-core'
import { expect, journey } from '../../browser/journey'
import { balancePage } from '../../browser/steps/wallet'

const slow = '网络加载缓慢'
const product = '/api-shop/front/product/detail'
const silence = { delay: 60_000 }
/**
 * Hidden copies do not count, so the number is what the learner sees.
 */
const notices = (page: Page) => page.getByText(slow).filter({ visible: true })

journey('Skeletons that show for long get a notice with a button to retry', async (help) => {
  const { open, tap, see, gone, school } = help
  // Only the first request is delayed. The one that the retry sends gets its answer, which brings
  // the count from 1 to 2.
  await school.order({ path: product, ...silence, times: 1 })
  await open('/packages/shop/pages/goods_details/index?id=1101')
  await expect.poll(() => school.requests(product)).toHaveLength(1)
  await see(slow)
  // Showing the notice must not send a request by itself, so the count is still 1.
  expect(await school.requests(product)).toHaveLength(1)

  await tap('重试')
  await see('加入购物车')
  await gone(slow)
  expect(await school.requests(product)).toHaveLength(2)
})

journey('Slow blocks share one notice, which returns after a failed retry', async (help) => {
  const { page, open, tap, see, gone, at, school, signedIn } = help
  await signedIn()
  await open()
  await see('近期直播')
  // The delays are ordered after the home tab has loaded and have no limit of times, so the first
  // retry meets silence again.
  for (const path of ['school/org/getBanner', 'exam/user/getQuestionData'])
    await school.order({ path: `/api-pro/${path}`, ...silence })
  await tap('题库')
  await see(slow)
  expect(await notices(page).count()).toBe(1)
  await tap('重试')
  await gone(slow)

  await see(slow)
  // The second retry loads the whole page, and the listener has to exist before the tap. The app
  // then starts at the first tab.
  const restart = page.waitForEvent('load')
  await tap('重试')
  await restart
  await at('/views/homes/home/home')
})

journey('Half-written text survives every retry', async (help) => {
  const { page, open, tap, see, gone, fill, school } = help
  await school.order({ path: '/api-pro/common/selectIdeaTypeList', ...silence })
  await open('/packages/me/pages/newFeedback/newFeedback')
  await fill('请描述你的问题', '视频卡顿')
  await see(slow)
  await tap('重试')
  await gone(slow)
  await see(slow)
  // Without the delay the last retry can succeed. The text has to be there still, so none of the
  // retries may reload the page here.
  await school.reset()
  await tap('重试')
  await see('课程内容')
  expect(await page.getByPlaceholder('请描述你的问题').inputValue()).toBe('视频卡顿')
})

journey('A sheet has its own notice, which goes when the sheet closes', async (help) => {
  const { page, open, tap, see, gone, school, signedIn } = help
  await signedIn()
  await open('/packages/course/views/pagesCourse/pagesCourse')
  await see('领取')
  // The page already has its content, so the silence concerns what the sheet asks for.
  await school.order({ path: '/api-pro/', ...silence })
  await tap('领取')
  await page.getByRole('dialog').getByText(slow).waitFor()
  expect(await notices(page).count()).toBe(1)
  await tap('关闭')
  await gone(slow)
})

journey('A page whose code fails to load gets the notice too', async (help) => {
  const { page, open, tap, see, at } = help
  let isSilent = true
  // While isSilent is true the handler neither continues nor aborts, and the request stays open.
  // The variable is read at each request, so changing it affects the ones after the retry.
  await page.route(/\/teacherTeam[.-]/, (route) => isSilent || route.continue())
  await open()
  await tap('更多老师')
  await see(slow)
  isSilent = false
  const reload = page.waitForEvent('load')
  await tap('重试')
  await reload
  await at('/packages/home/pages/teacherTeam/teacherTeam')
})

journey('Sums that still show as dashes get the notice too', async (help) => {
  const { open, tap, see, gone, school, signedIn } = help
  await signedIn()
  await school.order({ path: '/api-shop/front/user/balance', ...silence, times: 1 })
  await open(balancePage)
  await see(slow)
  await tap('重试')
  await see('128.00')
  await gone(slow)
})
