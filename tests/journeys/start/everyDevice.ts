/*
 * Opens the app as different devices and browsers and checks that it offers what they can do and
 * names another way for the rest. `passFor` and `withoutPlugins` shape the page before it is
 * opened, since the app must meet these conditions from its start.
 */
import { passFor, withoutPlugins } from '../../browser/devices'
import { expect, journey } from '../../browser/journey'
import { bargainPage } from '../../browser/steps/activities'
import { checkOut, payResult, sendToZhouHui } from '../../browser/steps/checkout'
import { chapters, openLiveCourse, tapChapter } from '../../browser/steps/liveClass'
import { playPage } from '../../browser/steps/lesson'
import { loginPage } from '../../browser/steps/signIn'
import { allowClipboard, clipboardOf } from '../../browser/steps/webPages'

const product = '/packages/shop/pages/goods_details/index'

journey('An iPad is offered what an iPhone is', async (help) => {
  const { page, open, see, signedIn } = help
  await passFor(page, 'iPad')
  await open(loginPage)
  await see('Apple 登录')
  await signedIn('xinren')
  await open('/views/me/me')
  await see('我的学币')
})

journey('A browser says what only the app can do', async (help) => {
  const { page, at, see, tap } = help
  await withoutPlugins(page)
  await openLiveCourse(help)
  await tapChapter(help, chapters.slides)
  await see('请在App内观看直播')

  await checkOut(help, 'id=1102')
  await sendToZhouHui(help)
  await tap('立即结算')
  await see('订单已提交，请在App内付款')
  await tap('确定')
  await at(payResult)
})

journey('A browser that cannot share copies the link that would have been sent', async (help) => {
  const { page, open, see, signedIn, tap } = help
  await allowClipboard(page)
  await withoutPlugins(page)
  await passFor(page, 'WeChat')
  await page.addInitScript(() => {
    // Makes the modern way of copying fail, so the link can reach the clipboard only by some other
    // route.
    navigator.clipboard.writeText = () => Promise.reject(new Error('not allowed'))
  })
  await signedIn()
  await open(`${bargainPage}?id=7301`)
  await tap('邀请好友帮砍价')
  await page.getByAltText('分享海报').waitFor()
  await tap('微信好友')
  await see('链接已复制，粘贴给好友即可')
  expect(await clipboardOf(page)).toMatch(
    /^https:\/\/learn\.example\/.*id=7301&startBargainUid=1001&storeBargainId=\d+&spread=1001&orgDeptId=697$/,
  )
})

journey('WeChat’s browser ignores downloads, so the learner is told another way', async (help) => {
  const { page, open, see, signedIn, tap } = help
  await allowClipboard(page)
  await withoutPlugins(page)
  await passFor(page, 'WeChat')
  await signedIn()
  await open(`${playPage}?id=11101&canplay=1`)
  await tap('查看讲义')
  // Names match by part unless `exact` is set, so longer names that contain 查看 would be found too.
  await tap(page.getByRole('button', { name: '查看', exact: true }).first())
  await see('链接已复制，请在浏览器中打开')
  expect(await clipboardOf(page)).toMatch(/^http.*\.pdf/)

  await open(`${product}?id=1101`)
  await tap('分享')
  const poster = page.getByAltText('分享海报')
  await poster.waitFor()
  await tap('保存海报')
  await see('请长按图片保存')
  // The poster's source holds the picture itself, so a long press has an image to save without
  // another request.
  expect(await poster.getAttribute('src')).toMatch(/^data:image/)
  await tap(poster)
  await poster.waitFor({ state: 'detached' })
})

journey('A browser on an iPhone offers no sign-in that it lacks', async (help) => {
  const { page, open, see } = help
  await passFor(page, 'iPhone')
  await withoutPlugins(page)
  await open(loginPage)
  await see('忘记密码?')
  // The page has already shown 忘记密码?, so the missing heading is not merely late.
  expect(await page.getByText('其他登录方式').count()).toBe(0)
})
