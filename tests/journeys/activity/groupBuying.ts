/*
 * Takes group buying through a browser: starting a group, joining one, cancelling it, and sharing
 * it by link or poster. The journeys act through `help` and compare the orders and sign-ins that
 * the school received with what was chosen on the page. Answers are refused with `school.order`,
 * held with `hold` or rewritten with `changeAnswers`, and this has to be in place before the page
 * asks. Where friends take part, a second device meets the same school.
 */
import { groupStates } from '../../../src/domain/promotion/groupBuy/groupStates'
import {
  groupBuyList,
  groupBuyPage,
  groupPage,
  posterPage,
  sharedLinks,
} from '../../browser/steps/activities'
import { changeAnswers } from '../../browser/changeAnswers'
import { checkout, payResult, posted, shop } from '../../browser/steps/checkout'
import { coursePage } from '../../browser/steps/coursePage'
import { expectCode } from '../../browser/expectCode'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { loginPage, signIn } from '../../browser/steps/signIn'

journey('A group is started, paid, shared and cancelled', async (help) => {
  const { page, open, at, tap, see, gone, signedIn } = help
  const links = await sharedLinks(help)
  await signedIn()
  await open(groupBuyList)
  await tap(page.getByRole('button', { name: /降噪听课耳机/ }))
  await tap('立即开团')
  await tap('暖橙')
  // The first tap only opens the choice of options. An order may be sent only by the second one,
  // after an option is chosen.
  expect(await posted(help, 'order/pre')).toEqual([])
  await tap('立即开团')
  await see('[默认]')
  expect((await posted(help, 'order/pre'))[0].orderDetails).toEqual([
    { attrValueId: 410102, combinationId: 7204, productNum: 1, productId: 4101 },
  ])
  await tap('余额支付')
  await tap('立即结算')
  await tap('查看订单')
  await tap('查看拼团')

  await at(groupPage)
  await see('团长')
  await tap('邀请好友参团')
  await tap('微信好友')
  await gone('微信好友')
  // The link has to name the group that was just started, not the activity 7204. As arrays must
  // match in length, this also proves that it was shared once.
  expect(links).toMatchObject([
    { href: `https://learn.example/mobile${groupPage}?id=11&orgDeptId=697` },
  ])

  await tap('取消开团')
  await tap('确定')
  await see('已取消，款项将原路退回')
  await gone('团长')
})

journey(
  'A course that was bought in a group waits for the others, and is for sale again without them',
  async (help) => {
    const { page, open, at, tap, see, signedIn } = help
    const buy = async () => {
      await tap('立即开团')
      // The page and the dialog have a button with the same words, so the second tap has to wait
      // until the dialog shows.
      await see(/^限量/)
      await tap('立即开团')
      await see('[默认]')
      await tap('立即结算')
      await tap('完成支付')
      await at(payResult)
    }
    await signedIn()
    await open(`${groupBuyPage}?id=7205`)
    await buy()
    const result = page.url().split('/mobile')[1]
    await open(`${coursePage}?id=11502`)
    await tap('重新加载')
    await see('已付款，正在开通，请稍候 拼团的课程在成团后开通')
    await open(result)
    await tap('查看订单')
    // Lets the group fail without waiting for its time to run out. Only `pinkBool` is replaced;
    // the other values pass as they are.
    await changeAnswers(page, `${shop}/combination/pink`, (name, value) =>
      name === 'pinkBool' ? groupStates.failed : value,
    )
    await tap('查看拼团')
    await tap('再次开团')
    await buy()
    // Without this, the second group would look failed too, and there would be nothing to cancel.
    await page.unrouteAll()
    await tap('查看订单')
    await tap('查看拼团')
    await tap('取消开团')
    await tap('确定')
    await see('已取消，款项将原路退回')
    await open(`${coursePage}?id=11502`)
    await see('立即报名')
  },
)

journey('An invited guest keeps the recommendations, signs in and joins', async (help) => {
  const { page, open, at, tap, see, gone } = help
  await open(`${groupPage}?id=5`)
  await at(loginPage)
  await page.goBack()
  await see('大家都在拼')
  await tap('去登录')
  await signIn(help)

  await tap('我要参团')
  // An emptied quantity must still count as one, which `productNum: 1` below confirms. The
  // `pinkId` there makes it a purchase in group 5 instead of a new group.
  await page.getByRole('dialog').getByRole('textbox').fill('')
  await tap(page.getByRole('dialog').getByRole('button', { name: '我要参团' }))
  await at(checkout)
  await gone('大家都在拼')
  expect((await posted(help, 'order/pre'))[0].orderDetails).toEqual([
    { attrValueId: 410101, combinationId: 7204, productNum: 1, productId: 4101, pinkId: 5 },
  ])

  await see('[默认]')
  await tap('余额支付')
  await tap('立即结算')
  await see('查看订单')
  // Going back must show the group as it is after the payment, not as it was when the learner left
  // it.
  await page.goBack()
  await see('恭喜您拼团成功')
  await gone('我要参团')
})

journey('A group that the learner has filled no longer looks for members', async (help) => {
  const { page, open, at, tap, see, gone, signedIn } = help
  await signedIn()
  await open(`${groupBuyPage}?id=7204`)
  await see('郑小禾')
  await tap(page.getByText('去拼单').first())
  await tap('我要参团')
  await tap(page.getByRole('dialog').getByRole('button', { name: '我要参团' }))
  await see('[默认]')
  await tap('余额支付')
  await tap('立即结算')
  await see('查看订单')
  await page.goBack()
  await see('恭喜您拼团成功')
  await page.goBack()
  await at(groupBuyPage)
  await gone('郑小禾')

  // Another learner on a device of their own sees that the group is full for everyone, not only in
  // the pages of the one who filled it.
  const friend = await help.anotherDevice()
  await friend.signedIn('xinren')
  await friend.open(`${groupPage}?id=5`)
  await friend.see('该团已成团')
})

journey('A deleted activity says so, and so does its group', async (help) => {
  const { page, open, see, signedIn } = help
  // One change serves both pages below, as the group and the activity each read
  // `storeCombination`.
  await changeAnswers(page, `${shop}/combination/`, (name, value) =>
    name === 'storeCombination' ? null : value,
  )
  await signedIn()
  await open(`${groupPage}?id=2`)
  await see('活动已不存在')
  await see('大家都在拼')
  await open(`${groupBuyPage}?id=7204`)
  await see('活动已不存在')
})

journey('A guest’s choice survives the sign-in, and a slow purchase shows', async (help) => {
  const { page, open, at, tap, see } = help
  await open(`${groupBuyPage}?id=7204`)
  await tap('立即开团')
  await tap('暖橙')
  await tap('增加')
  await tap('立即开团')
  // Waiting begins before the sign-in, since the answer could otherwise arrive unnoticed. It marks
  // that the page has loaded again for the learner.
  const reloaded = page.waitForResponse(/qrcode\/page/)
  await signIn(help)
  await reloaded
  const letThrough = await hold(page, `${shop}/order/pre`)
  // A single tap has to be enough now: the option and the quantity of two were chosen as a guest
  // and must still be there.
  await tap('立即开团')
  await see('加载中')
  await letThrough()
  await at(checkout)
  expect((await posted(help, 'order/pre'))[0].orderDetails).toMatchObject([
    { attrValueId: 410102, productNum: 2 },
  ])
})

journey('A guest’s group buy asks for no code, and is found again without an id', async (help) => {
  const { page, open, at, tap, see, school } = help
  await open(groupBuyPage)
  await see('参数错误')
  await at('/views/homes/home/home')

  await open(`${groupBuyPage}?id=7204`)
  await tap('查看更多')
  await expect.poll(() => page.getByText('去拼单').count()).toBe(3)
  expect(await school.requests(`${shop}/qrcode`)).toEqual([])
  // The same address led to an error at first. Now that 7204 has been visited, the page has to
  // find it without an id.
  await open(groupBuyPage)
  await see('降噪听课耳机')
})

journey('A group’s poster is a whole picture, drawn again after a failure', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await signedIn()
  await school.order({ path: '/api-pro/common/convertToStream', status: 500, times: 1 })
  await open(`${posterPage}?type=2&id=8`)
  await see('无法获取图片信息')
  await tap('重新加载')

  const poster = page.getByAltText('拼团海报')
  // The height is 0 until the picture is loaded, hence the poll. A poster that was cut off would
  // have another height.
  await expect.poll(() => poster.evaluate((img: HTMLImageElement) => img.naturalHeight)).toBe(1190)
  const saved = page.waitForEvent('download')
  await tap(poster)
  expect((await saved).suggestedFilename()).toBe('拼团海报.jpg')
})

journey('A friend who scans the poster of a group signs up at its school', async (help) => {
  const { page, open, signedIn, anotherDevice, school } = help
  await signedIn('gege')
  await open(`${posterPage}?type=2&id=8&orgDeptId=702`)
  const invitation = `${groupPage}?id=8&spread=996&orgDeptId=702`
  const place = { x: 300, y: 950, width: 140 }
  await expectCode(
    page.getByAltText('拼团海报'),
    `https://learn.example/mobile${invitation}`,
    place,
  )

  // The steps of the second device take the plain names, so from here on `tap` and `see` belong to
  // the friend, while `school` is still shared.
  const { fill, tap, see, ...friend } = await anotherDevice()
  await friend.open(invitation)
  await tap('使用手机号快捷登录/注册')
  await fill('输入手机号码', '13900139001')
  await fill('请输入验证码', '202727')
  await tap('登录或注册')
  await tap('同意并登录')
  await see('我要参团')
  // The last request for a token is the friend's. It has to name the school of the poster, 702,
  // and its sharer, 996, although the friend only followed the link.
  expect((await school.requests('/auth/oauth/token')).at(-1)).toMatchObject({
    headers: { orgid: '702' },
    query: { lockOrgId: '702', spreadPid: '996' },
  })
})

journey('A promoter’s code leads to the home tab, and the sign-in names them', async (help) => {
  const { open, at, tap, gone, school } = help
  await open('/pages/index/index?spread=1003')
  await at('/views/homes/home/home')
  await tap('我的')
  await tap(/登录/)
  await signIn(help)
  await gone('立即登录')
  // The sharer's number has to survive the redirect to the home tab and the way through another
  // tab.
  await expect
    .poll(() => school.requests('/auth/oauth/token'))
    .toMatchObject([{ query: { spreadPid: '1003' } }])
})
