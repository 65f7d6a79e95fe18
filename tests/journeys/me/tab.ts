/*
 * Looks at the me tab and at what is reached from it: the sign-in, the messages, the coins and the
 * poster of the official account. What the tab shows depends on who looks, so the journeys come as
 * a guest, as a member and on an iPhone in store review. Where something must be absent, the
 * request behind it is checked as well, or awaited first.
 */
import { passFor } from '../../browser/devices'
import { expect, journey } from '../../browser/journey'
import { signIn } from '../../browser/steps/signIn'

const me = '/views/me/me'
const banner = '绑定公众号，享督学服务'

journey('A guest signs in from the me tab, which then shows what waits', async (help) => {
  const { page, open, tap, see, at, school } = help
  await open(me)
  await see('我的订单')
  expect(await page.getByText(banner).count()).toBe(0)
  // Nothing shown is not enough here: for a guest the agreements must not even be asked for.
  expect(await school.requests('/api-pro/school/member/agreement')).toEqual([])

  await tap('去登录')
  await signIn(help)
  await at(me)
  await see('林小满')
  await see('黄金会员')
  await see(banner)
  await page.getByLabel('有待签署的协议').waitFor()
})

journey(
  'A notice that was read lowers the badge, and the list keeps its later pages',
  async (help) => {
    const { page, open, tap, see, signedIn, school } = help
    await signedIn()
    // The request that marks a notice as read takes four seconds, so the member can be back in the
    // list before it is answered.
    await school.order({ path: '/api-pro/school/member/readNotice', delay: 4000 })
    await open(me)
    const row = page.getByRole('button', { name: '我的消息' })
    await expect.poll(() => row.textContent()).toContain('3')

    await tap(row)
    await tap('直播课时间调整')
    await see('本周四的直播课改到周五 19:30，回放照常提供。')
    await page.goBack()
    await page.getByText('您的发票已开具').scrollIntoViewIfNeeded()
    await tap('欢迎来到学习平台')
    await see('从每天五道题开始，养成学习的习惯。')
    await page.goBack()
    // This notice was reached by scrolling. It is still there after the return only if the list
    // has kept what it had loaded.
    await see('欢迎来到学习平台')
    await page.goBack()
    await expect.poll(() => row.textContent()).toContain('2')
  },
)

journey('A link shows its notice to a guest, or offers a way on if there is none', async (help) => {
  const { open, tap, see, at } = help
  const linked = '/packages/me/views/messageDetail/messageDetail'
  await open(`${linked}?id=805`)
  await see('系统维护通知')
  // There are two ways to have no notice: an id that finds none, and an address without an id.
  for (const address of [`${linked}?id=1`, '/packages/me/pages/messageDetail/messageDetail']) {
    await open(address)
    await see('暂无数据')
  }
  await tap('返回上一页')
  await at('/views/homes/home/home')
})

journey('In store review an iPhone is offered coins, and nothing of the shop', async (help) => {
  const { page, open, see, school } = help
  await passFor(page, 'iPhone')
  await open(`${me}?orgDeptId=708`)
  await see('我的学币')
  // Waiting for this request keeps the count below from being taken before the page has begun to
  // load, when a zero would mean nothing.
  await expect.poll(() => school.requests('/api-shop/front/share')).not.toEqual([])
  expect(await page.getByText(/我的订单|我的积分|佣金记录/).count()).toBe(0)
})

journey('The poster of the official account is saved, or says that it was not', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await signedIn()
  await open(me)
  await tap(banner)
  const poster = page.getByAltText('公众号二维码')
  // `naturalWidth` is 0 until the picture has loaded, so the width proves more than the presence
  // of the element.
  await expect.poll(() => poster.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBe(1029)
  // The wait starts before the tap, as the download could otherwise begin unnoticed.
  const download = page.waitForEvent('download')
  await tap('保存图片')
  await download
  await see('图片已下载')

  await page.evaluate(() => {
    // Puts an album in place whose `save` always rejects. It lives in the page's `window`, so a
    // reload before the next tap would remove it.
    window.phonePlugins!.album = { save: () => Promise.reject(new Error('full')) }
  })
  await tap('保存图片')
  await see('保存失败')
})
