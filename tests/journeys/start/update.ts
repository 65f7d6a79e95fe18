import type { Page } from 'playwright-core'
import { passFor } from '../../browser/devices'
import { expect, journey } from '../../browser/journey'
import type { School } from '../../browser/school'

const updatePackage = 'https://learn.example/app/360.wgt'

const offer = (school: School, packages: { pkgUrl?: string; wgtUrl?: string }) =>
  school.order({
    path: '/api-pro/school/org/app/appVersion/checkUpdate',
    times: 1,
    body: { code: 200, data: { update: true, versionCode: '360', note: '', ...packages } },
  })

/** Stands in for the phone's shell, and notes what it should install. */
const addRuntime = (page: Page) =>
  page.addInitScript(() => {
    const runtime = {
      launchArguments: () => '',
      version: () => ({ name: '3.5.9', code: 359 }),
      // Notes the size of the package and the force flag, so the seven bytes of "package" without
      // force read "7 false".
      install: async (file: Blob, { force }: { force: boolean }) =>
        sessionStorage.setItem('installed', `${file.size} ${force}`),
      openAppSettings() {},
      quit() {},
    }
    window.phonePlugins = { runtime }
  })
/**
 * Gives null as long as nothing has been installed.
 */
const installed = (page: Page) => page.evaluate(() => sessionStorage.getItem('installed'))

const serve = (page: Page, status: number) =>
  page.route(updatePackage, async (route) => {
    // The package lies on another origin than the app, so without this header the browser would
    // withhold it from the page. The catch covers a request that has ended before it is answered.
    const headers = { 'access-control-allow-origin': '*' }
    await route.fulfill({ status, headers, body: 'package' }).catch(() => {})
  })

journey('An update is retried after a failure, then installed', async (help) => {
  const { page, school, open, tap, see, expectError } = help
  await addRuntime(page)
  await offer(school, { wgtUrl: updatePackage })
  await serve(page, 404)
  expectError(/Failed to load resource.*360\.wgt/)
  await open()
  await see('3.6.0')
  await see('新版本发布啦，更多功能优化，快来体验吧。')
  await tap('立即更新')
  await see('更新失败')

  // The dialog is still open after the failure, and the same button starts the second attempt.
  await page.unroute(updatePackage)
  await serve(page, 200)
  // The restart may follow the installation at once, so the wait for it begins before the tap.
  const restarted = page.waitForEvent('load')
  await tap('立即更新')
  await restarted
  await see('首页')
  expect(await installed(page)).toBe('7 false')
})

journey('A package from an insecure address is not installed', async (help) => {
  const { page, school, open, tap, see } = help
  await addRuntime(page)
  // The package with the plain http address decides, although a second one with https is offered
  // beside it.
  await offer(school, { pkgUrl: 'http://learn.example/app.apk', wgtUrl: updatePackage })
  await open()
  await tap('立即更新')
  await see('提示')
  await see('更新失败')
  expect(await installed(page)).toBeNull()
})

journey('A browser that installs nothing says so before it downloads anything', async (help) => {
  const { page, school, open, tap, see } = help
  // Collects addresses from before the start, to show that the refusal comes without any download.
  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  await offer(school, { pkgUrl: updatePackage })
  await open()
  await tap('立即更新')
  await see('当前设备不支持安装更新')
  expect(asked).not.toContain(updatePackage)
})

journey('WeChat, which installs nothing, offers no newer version', async (help) => {
  const { page, school, open, tap, see } = help
  await passFor(page, 'WeChat')
  await offer(school, { pkgUrl: updatePackage })
  await open()
  await see('专业师资')
  await tap('我的')
  await tap('设置')
  // Even when asked directly, the app names no newer version here.
  await tap('版本更新')
  await see('当前版本已经是最新的')
})

journey('A learner continues to read where the update dialog interrupted them', async (help) => {
  const { page, school, open, tap, see, gone } = help
  await offer(school, { wgtUrl: updatePackage })
  await open()
  // The page needs its content before it can be scrolled. The dialog may open only after that, or
  // it would not interrupt anything.
  await see('专业师资')
  const scroller = page.locator('[data-page] > .scroller')
  await scroller.evaluate((element) => (element.scrollTop = 600))
  await see('发现新版本')
  await tap('关闭')
  await gone('发现新版本')
  expect(await scroller.evaluate((element) => element.scrollTop)).toBe(600)
})

journey('Closing the update dialog ends the download', async (help) => {
  const { page, school, open, tap, see, gone } = help
  await addRuntime(page)
  await offer(school, { wgtUrl: updatePackage })
  // The package never arrives.
  await page.route(updatePackage, () => {})
  await open()
  await tap('立即更新')
  await see('正在更新')
  // Closing has to abort the request, which otherwise would stay open for good, as its route gives
  // no answer.
  const abandoned = page.waitForEvent('requestfailed')
  await tap('关闭')
  await gone('发现新版本')
  expect((await abandoned).url()).toBe(updatePackage)
  expect(await installed(page)).toBeNull()
})

journey('An iPhone is led to the download page, as often as its owner likes', async (help) => {
  const { page, school, open, tap, see } = help
  await passFor(page, 'iPhone')
  await offer(school, { pkgUrl: 'https://learn.example/app/360.ipa' })
  await open()
  // The second round works only if the dialog stays open after the first. Each popup is awaited
  // from before its tap.
  for (let time = 0; time < 2; time++) {
    const opened = page.waitForEvent('popup')
    await tap('立即更新')
    expect((await opened).url()).toContain('download.html')
    await see('立即更新')
  }
})
