import { comeBack } from '../../browser/comeBack'
import { journey } from '../../browser/journey'

const prompt = '您有一份协议待签署'

journey('The prompt to sign a contract closes when the member signs out', async (help) => {
  const { page, school, signedIn, open, tap, see, gone } = help
  await signedIn('liangxiao')
  await open()
  await see(prompt)
  // The member's sign-in has ended, so the school refuses their requests.
  for (const path of ['/api-pro/school/member/', '/api-pro/exam/'])
    await school.order({ path, status: 401 })
  await school.order({ path: '/auth/oauth/token', body: { code: 401 } })
  await comeBack(page)
  await gone(prompt)
  // The learner has not tapped anything since, and must not be led to the sign-in.
  await tap('我的')
  await see('去登录')
})
