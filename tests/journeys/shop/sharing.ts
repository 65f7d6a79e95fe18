/*
 * Checks what leaves the app when a product or activity is shared: the link, the poster and the
 * binding of a member to a sharer. `sharedLinks` returns an array that fills while the journey
 * runs, so it is set up before the first tap on 分享. The poster depends on the code from
 * `qrcode/page`, and journeys refuse or hold that request to see how the sheet copes.
 */
import { groupBuyPage, sharedLinks } from '../../browser/steps/activities'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { signIn } from '../../browser/steps/signIn'

const product = '/packages/shop/pages/goods_details/index'

journey('A scanned product is shared in the name of its new sharer', async (help) => {
  const { page, open, tap, gone, signedIn, school } = help
  const links = await sharedLinks(help)
  await signedIn()
  // Encoding turns the inner `=` and `&` into `%3D` and `%26`, so the id and the sharer travel as
  // the single parameter `scene`.
  await open(`${product}?scene=${encodeURIComponent('id=1102&pid=1003')}`)
  await tap('分享')
  await page.getByAltText('分享海报').waitFor()
  await tap('微信好友')
  await gone('微信好友')
  // The new link names the signed-in member, 1001, while 1003 from the scanned code goes to the
  // binding request below.
  expect(links).toMatchObject([
    {
      href: `https://learn.example/mobile${product}?id=1102&spread=1001&orgDeptId=697`,
      title: '消防设施操作员历年真题详解',
    },
  ])
  await expect
    .poll(() => school.requests('/api-shop/front/user/spread'))
    .toMatchObject([{ query: { spreadPid: '1003' } }])
})

journey('A shared video stays one', async (help) => {
  const { page, open, tap, signedIn } = help
  const links = await sharedLinks(help)
  await signedIn()
  await open(`${product}?id=1102&type=video`)
  await tap('分享')
  await page.getByAltText('分享海报').waitFor()
  await tap('微信好友')
  await expect.poll(() => links[0]?.href).toContain('?id=1102&type=video&spread=1001')
})

journey(
  'A poster is drawn and saved, also when its pictures or its code were lost',
  async (help) => {
    const { page, open, tap, see, signedIn, school } = help
    // Without `times` the picture conversion keeps failing, whereas the code fails once and can be
    // had on a second request.
    await school.order({ path: '/api-pro/common/convertToStream', status: 500 })
    await school.order({ path: '/api-shop/front/qrcode/page', status: 502, times: 1 })
    await signedIn()
    await open(`${product}?id=1101`)
    await tap('分享')
    const poster = page.getByAltText('分享海报')
    // `naturalHeight` is 0 until an image has been decoded, so the poll waits for the finished
    // drawing, not just for the element.
    await expect
      .poll(() => poster.evaluate((img: HTMLImageElement) => img.naturalHeight))
      .toBe(1190)
    // The wait for the download starts before the tap, since an event that has already happened
    // would not be caught.
    const saved = page.waitForEvent('download')
    await tap('保存海报')
    await see('保存成功')
    expect((await saved).suggestedFilename()).toBe('分享海报.jpg')
    await poster.waitFor({ state: 'hidden' })
  },
)

journey(
  'Whoever signs in to share gets their poster before the product has loaded again',
  async (help) => {
    const { page, open, tap } = help
    await open(`${product}?id=1101`)
    await tap('分享')
    // Set after the first load, so it catches the details requested following the sign-in. The
    // poster must appear while they are still held.
    const letThrough = await hold(page, '/api-shop/front/product/detail')
    await signIn(help, 'xinren')
    await tap('分享')
    await page.getByAltText('分享海报').waitFor()
    await letThrough()
  },
)

journey('While the poster takes long, its link can be shared, and saving waits', async (help) => {
  const { page, open, tap, gone, signedIn } = help
  const links = await sharedLinks(help)
  const letThrough = await hold(page, '/api-shop/front/qrcode/page')
  await signedIn()
  await open(`${product}?id=1101`)
  await tap('分享')
  await tap('微信好友')
  await gone('微信好友')
  // The array is read at once, which is sound because the sheet has already closed.
  expect(links).toHaveLength(1)
  await tap('分享')
  await tap('保存海报')
  // Going back closes the sheet and drops the first wish to save; the second tap on 保存海报 is the
  // one whose download is awaited.
  await page.goBack()
  await gone('保存海报')
  await tap('分享')
  const saved = page.waitForEvent('download')
  await tap('保存海报')
  // The code is released after the tap, so the download shows that saving waited for the poster.
  await letThrough()
  await saved
})

journey('Without a code there is no poster, and the sheet says why', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await signedIn()
  // A refusal is explained in the shop's own words; an answer that succeeds but carries no code
  // gets the app's general message.
  for (const [body, reason] of [
    [{ code: 500, msg: '小程序未配置' }, '小程序未配置'],
    [{ code: 200, data: {} }, '无法生成商品海报！'],
  ] as const) {
    await school.order({ path: '/api-shop/front/qrcode/page', body, times: 1 })
    await open(`${product}?id=1101`)
    await tap('分享')
    await see(reason)
    // A tap on a sheet that still rises scrolls its page, and then meets the mask.
    await page.locator('.bottom-popup:not([class*="-enter-"])').waitFor()
    await tap('保存海报')
    await see('保存失败')
  }
})

journey(
  'An activity binds a member to the sharer of a code, not to that of a link',
  async (help) => {
    const { page, open, see, signedIn, school } = help
    await page.clock.install()
    await signedIn()
    for (const query of [
      'id=7204&spread=1004',
      `scene=${encodeURIComponent('id=7204&spread=1003')}`,
    ]) {
      await open(`${groupBuyPage}?${query}`)
      await see('立即开团')
      // Runs 2.5 seconds of the page's timers, so that a binding sent with some delay would be on
      // record before the next page opens.
      await page.clock.runFor(2500)
    }
    // The expected array has one entry, so the visit with `spread=1004` must have sent no binding
    // at all.
    await expect
      .poll(() => school.requests('/api-shop/front/user/spread'))
      .toMatchObject([{ query: { spreadPid: '1003' } }])
  },
)
