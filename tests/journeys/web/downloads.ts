/*
 * Follows the download pages as different phones and checks where the button leads, what an alert
 * says and what is on the clipboard. Each page has to be given its phone, clipboard and school
 * orders before it is opened or tapped.
 */
import { passFor } from '../../browser/devices'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import {
  allowClipboard,
  clipboardOf,
  hearAlerts,
  standInForStores,
  webPages,
} from '../../browser/steps/webPages'

/**
 * Phone, page and the address where the tap has to end. The lone percent sign in the first row is
 * no valid encoding, and the page has to cope with it.
 */
const roads = [
  ['iPhone', 'download.html?orgDeptId=702&note=100%', '**/demo/pages/store'],
  ['iPhone', 'download.html?orgDeptId=711', 'https://store.tavmo.example/learner'],
  ['iPhone', 'download-crm.html', 'https://store.tavmo.example/crm'],
  ['Android', 'download-crm.html', 'https://cdn.tavmo.example/crm.apk'],
  ['Android', 'download-call.html', 'https://cdn.tavmo.example/call.apk'],
] as const

for (const [phone, from, to] of roads)
  journey(`On an ${phone}, ${from} leads to ${to}`, async ({ page, tap }) => {
    await passFor(page, phone)
    await standInForStores(page)
    await page.goto(`${webPages}/${from}`)
    await tap('立即下载')
    await page.waitForURL(to)
  })

journey('A download without an answer or a package says so', async ({ page, tap, school }) => {
  const nextAlert = hearAlerts(page)
  await passFor(page, 'Android')
  // Both failures are spent by the second tap, which then gets a real answer without a package.
  await school.order({ path: '/api-pro/school/org/app/info', status: 502, times: 2 })
  await page.goto(`${webPages}/download.html?orgDeptId=711`)
  expect(await tap('立即下载').then(nextAlert)).toBe('网络异常请重试！')
  expect(await tap('立即下载').then(nextAlert)).toBe('未找到安装包！')
})

journey('The school is on the clipboard before it has answered', async ({ page, tap }) => {
  await passFor(page, 'iPhone')
  await allowClipboard(page)
  // Never let through, so the text can only have been copied without the answer.
  await hold(page, /org\/app\/info/)
  await page.goto(`${webPages}/download.html?orgDeptId=702`)
  await tap('立即下载')
  await expect.poll(() => clipboardOf(page)).toBe('{"orgDeptId":"702"}')
})

journey('Inside the app the package opens in a new window', async ({ page, open, signedIn }) => {
  await passFor(page, 'Android')
  await signedIn()
  await open('/packages/exam/protrol/protrol')
  // Listens before the tap, as the window may open at once.
  const opened = page.context().waitForEvent('page')
  await page.frameLocator('iframe').getByText('立即下载').tap()
  await (await opened).waitForURL('**/demo/pages/package')
})

journey('An edition is copied, or the page says that it was not', async ({ page, tap, see }) => {
  const row = page.getByRole('listitem').filter({ hasText: '远帆教育' })
  await allowClipboard(page)
  await page.goto(`${webPages}/Repackaged-applications.html`)
  await tap('切换为链接模式')
  await tap(row.getByText('一键复制'))
  await see('复制成功')
  expect(await clipboardOf(page)).toBe(await row.getByRole('link').getAttribute('href'))

  await page.evaluate(async () => {
    // Empties the clipboard, so the text of the first copy cannot pass for the second.
    await navigator.clipboard.writeText('')
    // With this method refusing, only the older execCommand is left to copy the link.
    navigator.clipboard.writeText = () => Promise.reject(new Error('not allowed'))
  })
  await tap(row.getByText('一键复制'))
  await expect.poll(() => clipboardOf(page)).toBe(await row.getByRole('link').getAttribute('href'))

  // Now both ways fail, and the page has to admit it.
  await page.evaluate(() => void (document.execCommand = () => false))
  await tap(row.getByText('一键复制'))
  await see('复制失败')
  await tap('切换为二维码模式')
  await page.getByAltText('二维码').first().waitFor()
})
