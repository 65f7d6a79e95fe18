/*
 * Follows a promoter's commission through a withdrawal, its records and the poster that brings in
 * new people. The withdrawal is checked twice, by what the page shows and by the exact requests
 * the school received. In the poster journey, failed and delayed backgrounds decide when saving is
 * possible.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { promoterPoster, promotionCentre, recordsPage } from '../../browser/steps/promoter'
import { signIn } from '../../browser/steps/signIn'
import { swipeOn } from '../../browser/drag'

const extractCash = '/api-shop/front/extract/cash'

journey(
  'A withdrawal is sent once, and leads back to the centre with its new sum',
  async (help) => {
    const { page, open, at, tap, see, fill, signedIn, school } = help
    await signedIn()
    await open(promotionCentre)
    await see('36.50')
    await tap('立即提现')
    await fill('请填写持卡人姓名', '林小满')
    await fill('请填写卡号', '6222020200112233')
    await tap('请选择银行')
    await tap('招商银行')
    await tap('确定')
    // More than the 36.50 available. The refusal comes after sending, so this attempt is the first
    // of the two requests expected below.
    await fill('请填写提现金额', '99')
    await tap('立即提现')
    await see('可提现佣金不足')

    await tap('支付宝')
    // The third decimal is cut off, not rounded: 20.509 is sent as 20.50, which leaves 36.50 -
    // 20.50 = 16.00.
    await fill('请填写提现金额', '20.509')
    await tap('立即提现')
    // Stopped in the page, so no request of this attempt is in the list below.
    await see('请填写账号')
    await fill('请填写账号', 'lin@mail.example')
    const letThrough = await hold(page, extractCash)
    // While the first answer is held, the second click finds the withdrawal still under way and
    // must not send another.
    await page.getByRole('button', { name: '立即提现' }).last().dblclick()
    await letThrough()
    await see('提现成功')
    await at(promotionCentre)
    await see('16.00')
    // The way back must lead to the centre that was already open, not put a second one on top. The
    // attribute holds the path without its leading slash.
    expect(await page.locator(`[data-page="${promotionCentre.slice(1)}"]`).count()).toBe(1)
    expect((await school.requests(extractCash)).map(({ body }) => JSON.parse(body))).toEqual([
      {
        extractType: 'bank',
        name: '林小满',
        cardum: '6222020200112233',
        bankName: '招商银行',
        money: '99',
      },
      {
        extractType: 'alipay',
        name: 'lin@mail.example',
        alipayCode: 'lin@mail.example',
        qrcodeUrl: '',
        money: '20.50',
      },
    ])

    await tap('提现记录')
    for (const text of ['提现总额', '-20.50', '未通过', '+60.00', '已提现']) await see(text)
  },
)

journey('The records keep their query after a sign-in, and close without a type', async (help) => {
  const { open, at, see } = help
  // Here undefined is plain text in the address, as a careless link would carry it. The rest of
  // the query has to survive the login page.
  await open(`${recordsPage}?type=2&extractCount=36.50&commissionCount=undefined`)
  await signIn(help)
  await see('￥36.50')
  await see('木棉下单返佣')

  await open(`${recordsPage}?type=undefined`)
  await see('参数错误')
  await at('/views/homes/home/home')
})

journey('Only a drawn poster can be saved, also after a background has failed', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  const path = '/api-pro/common/convertToStream'
  await signedIn()
  // Ordered before the page opens, since the first background is fetched at once. It fails one
  // time, so drawing again succeeds.
  await school.order({ path, status: 500, times: 1 })
  await open(promoterPoster)
  await see('无法获取图片信息')
  await tap('重新生成')
  await page.getByAltText('分销海报').waitFor()
  await gone('海报生成中')

  const letThrough = await hold(page, path, { times: 1 })
  await swipeOn(page)
  // The swipe leads to a poster whose background is still held, so there is nothing to save yet.
  await page.getByRole('button', { name: '保存海报', disabled: true }).waitFor()
  await see('海报生成中')
  await letThrough()
  const second = page.locator('.van-swipe-item').nth(1).getByAltText('分销海报')
  // An image has a natural height once it is decoded, so this waits for the finished drawing and
  // not just for its element.
  await expect.poll(() => second.evaluate((img: HTMLImageElement) => img.naturalHeight)).toBe(1190)
  // The download is awaited from before the tap, or it could be over before anybody listens.
  const saved = page.waitForEvent('download')
  await tap('保存海报')
  await see('保存成功')
  expect((await saved).suggestedFilename()).toBe('分销海报.jpg')

  await page.evaluate(() => {
    // From here the app finds an album on the phone, and that album refuses the picture.
    window.phonePlugins!.album = { save: () => Promise.reject(new Error('full')) }
  })
  await tap('保存海报')
  await see('保存失败')
})
