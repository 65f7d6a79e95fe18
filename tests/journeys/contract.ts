import type { Page } from 'playwright-core'
import { journey } from '../browser/journey'

const prompt = '您有一份协议待签署'

/** The app goes to the background and returns. */
const leaveAndReturn = (page: Page) =>
  page.evaluate(() => {
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  })

journey('The prompt to sign a contract leaves with the member', async (help) => {
  const { page, school, signedIn, open, see, gone } = help
  await signedIn('liangxiao')
  await open()
  await see(prompt)
  await school.order({ path: '/api-pro/school/member/getSignContract', status: 401, times: 1 })
  // Only the first refusal counts here; these calls may go out after it, without a token.
  for (const path of ['/api-pro/exam/', '/api-pro/school/member/getLastVideoLog'])
    await school.order({ path, body: { code: 200 } })
  await leaveAndReturn(page)
  await see('立即登录')
  await page.goBack()
  await see('首页')
  await gone(prompt)
})
