/*
 * Opens study pages directly by their addresses, as a member, as a guest and as someone without a
 * certificate. Most journeys concern the yearly certificate, which is generated, turned into a
 * file and then saved, and each of these steps is delayed or made to fail in turn. The texts must
 * tell a failed download from a failed saving.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { signIn } from '../../browser/steps/signIn'

const year = new Date().getFullYear()
const prove = `/packages/me/views/printProve/printProve?year=${year}&courseType=1`
const stream = '/api-pro/common/convertToStream'
const shareable = '/packages/me/views/shareProduct/shareProduct'

journey('A certificate is made, downloaded and saved, and every failure shows', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  await signedIn()
  await open(`/packages/me/views/studyList/studyList?year=${year - 1}&courseType=2`)
  await see(/【公需课-30学时】/)

  await open(prove)
  await page.getByAltText('学时证书').waitFor()
  // Only the first attempt is refused, so the same button succeeds at the second without a reload.
  await school.order({ path: stream, status: 502, times: 1 })
  await tap('保存相册')
  await see('下载失败')

  const download = page.waitForEvent('download')
  await tap('保存相册')
  await see('图片已下载')
  expect((await download).suggestedFilename()).toMatch(/\.svg$/)

  // The album exists only from the next load on, hence the second opening. Here the download works
  // and the saving fails, which has a text of its own.
  await page.addInitScript(() =>
    Object.assign(window, { phonePlugins: { album: { save: () => Promise.reject('full') } } }),
  )
  await open(prove)
  await page.getByAltText('学时证书').waitFor()
  await tap('保存相册')
  await see('保存失败')
})

journey('The study list and the certificate load after the sign-in', async (help) => {
  const { page, open, see } = help
  await open(`/packages/me/views/studyList/studyList?year=${year - 1}&courseType=2`)
  await signIn(help)
  await see(/【公需课-30学时】/)
  // Signing out makes the certificate's address ask for a sign-in again, and afterwards the page
  // has to load without being reopened.
  await open('/packages/me/pages/setting/setting')
  await help.tap('退出登录')
  await open(prove)
  await signIn(help)
  await page.getByAltText('学时证书').waitFor()
})

journey('A slow certificate shows its progress, and stops when its page closes', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  // The clock must be in place before the app starts its timers, so that they can be moved on
  // below.
  await page.clock.install()
  await signedIn()
  const letThrough = await hold(page, '/api-pro/school/technical/generate')
  await open(prove)
  await see(/证书生成中/)
  // A generation that is merely slow must not turn into an error with 重试, even after fifteen
  // seconds.
  await page.clock.fastForward(15_000)
  expect(await page.getByText('重试').count()).toBe(0)
  await letThrough()
  await page.getByAltText('学时证书').waitFor()
  // At 200 bytes a second the download lasts long enough to be seen on its way. The pattern below
  // accepts 1% to 99%, thus neither an untouched 0% nor a finished 100%.
  await school.order({ path: '/demo/year-certificates/', bytesPerSecond: 200 })
  await tap('保存相册')
  await see(/下载中 [1-9]\d?%/)
  const givenUp = page.waitForEvent('requestfailed', (call) =>
    call.url().includes('year-certificates'),
  )
  // Leaving the page has to abort the download, and this must not be reported as a failure on the
  // page that follows.
  await tap('返回')
  await givenUp
  await gone('下载失败')
})

journey('Without a certificate nothing is downloaded', async (help) => {
  const { open, tap, see, signedIn, school } = help
  await signedIn('xinren')
  await open(prove)
  await see('该年度暂无可打印的证书')
  await tap('保存相册')
  await see('下载失败')
  // The failure is known without a certificate, so the school is not even asked to convert one.
  expect(await school.requests(stream)).toEqual([])
})

journey('A guest narrows the shareable courses and opens one', async (help) => {
  const { page, open, tap, see, at, school } = help
  // The query of the latest request, or undefined before the first one, which lets a poll go on.
  const asked = async () => (await school.requests('/api2/course/shareGoodsList')).at(-1)?.query
  await open(shareable)
  await tap('一级消防工程师')
  await tap(page.getByRole('tab', { name: '健康养老' }))
  // The exam chosen at first gives way to the new industry and its major 21, and the list starts
  // again at page 1.
  await expect.poll(asked).toMatchObject({ industryId: '2', majorId: '21', pageNum: '1' })

  await tap('筛选')
  await tap('茶艺师')
  await see('~ 暂无记录 ~')
  // The major without courses would leave nothing to share, so another one is chosen from the
  // header first.
  await tap(page.locator('header').getByRole('radio', { name: '保育师' }))
  await tap(page.getByText('立即分享').first())
  await at('/packages/course/views/courseInfo/courseInfo')
})
