/*
 * Plays the lottery from the draw to the claimed prize, with refusals, lost answers and a learner
 * who leaves halfway. The school counts a draw even if the page never shows its result, so the
 * journeys compare the chances left, 8 before and 7 after, and look for the prize in the table of
 * own prizes. Orders to the school are placed just before the step they should disturb.
 */
import { changeAnswers } from '../../browser/changeAnswers'
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { lotteryPage } from '../../browser/steps/promoter'
import { signIn } from '../../browser/steps/signIn'

const lottery = '/api-shop/front/lottery'
const pointsPage = '/packages/shop/pages/users/user_integral/index'
const draw = ({ page, tap }: Help) => tap(page.getByRole('button', { name: '抽奖', exact: true }))
const ownPrizes = ({ page }: Help) => page.getByRole('table', { name: '我的奖品' })

journey('A guest signs in, draws goods and claims them at the second try', async (help) => {
  const { page, open, tap, see, gone, fill, school } = help
  await open(lotteryPage)
  await signIn(help)
  await see('获得8次抽奖机会')
  await draw(help)
  await see('抽奖结果')
  expect(await page.locator('.cell[aria-current="true"]').innerText()).toBe('定制双肩包')
  // A tap near the edge of the screen must not close the result, whose button is needed next.
  await page.touchscreen.tap(10, 800)
  await tap('填写收货信息')
  await see('获得7次抽奖机会')

  await tap('提交')
  await see('请填写具体地址')
  await fill('请填写具体地址', '长沙市岳麓区1号')
  await fill('请输入联系电话', '12345')
  await tap('提交')
  await see('请输入正确的手机号码')
  await fill('请输入联系电话', '13900139000')
  // The school refuses the first claim. The form has to stay open and filled, because the second
  // claim is sent without typing again.
  await school.order({
    path: `${lottery}/receive`,
    body: { code: 500, msg: '仓库盘点中' },
    times: 1,
  })
  await tap('提交')
  await see('仓库盘点中')
  await tap('提交')
  await see('领取成功')
  await gone('恭喜你')
  const claims = await school.requests(`${lottery}/receive`)
  // Two claims with the same text, and none from the two tries with an incomplete form, which were
  // stopped in the page. The text begins with a space.
  expect(claims.map(({ body }) => JSON.parse(body).receiveInfo)).toEqual(
    Array(2).fill(' 姓名:林小满 电话:13900139000 地址:长沙市岳麓区1号'),
  )

  await tap('查看')
  await see('发货信息')
  await see(/快递已寄出/)
})

journey('A prize whose answer was lost can be claimed, even if prizes are hidden', async (help) => {
  const { page, open, tap, see, fill, signedIn, school } = help
  // Changed before the page opens, so that it is told from the start not to show prize records.
  // The member's own prizes must still be reachable.
  await changeAnswers(page, `${lottery}/info`, (name, value) =>
    name === 'isPersonalRecord' ? 0 : value,
  )
  await signedIn()
  await open(lotteryPage)
  await see('获得8次抽奖机会')
  // The draw counts, but its answer is lost, so the app has to find the prize in another way.
  await school.order({ path: `${lottery}/draw`, lose: true, times: 1 })
  await draw(help)
  await tap('填写收货信息')
  await tap('关闭')
  await tap(ownPrizes(help).getByRole('row', { name: '定制双肩包' }).getByText('领取'))
  await fill('请填写具体地址', '长沙市岳麓区1号')
  await school.order({ path: `${lottery}/receive`, lose: 'gateway', times: 1 })
  await tap('提交')
  await see('领取结果尚未确认，请再提交一次')
  await tap('提交')
  // The first claim had arrived although its answer was lost, so the second is told that the prize
  // is already claimed.
  await see('该奖品已领取，请等待发货')
})

journey('A learner who leaves during a draw is left alone, and finds the prize', async (help) => {
  const { page, open, at, tap, see, gone, signedIn } = help
  await signedIn()
  await open(pointsPage)
  await tap('积分抽大奖')
  await see('获得8次抽奖机会')
  const letThrough = await hold(page, `${lottery}/draw`, { times: 1 })
  await draw(help)
  await see('抽奖中')
  await page.goBack()
  await letThrough()
  // The late answer must not pull the learner back to the lottery.
  await at(pointsPage)

  await tap('积分抽大奖')
  await see('获得7次抽奖机会')
  await gone('抽奖结果')
  await ownPrizes(help).getByRole('row', { name: '定制双肩包' }).waitFor()
})
