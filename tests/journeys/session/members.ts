import { expect, journey } from '../../browser/journey'
import { shop } from '../../browser/steps/checkout'
import { withdrawalPage } from '../../browser/steps/promoter'
import { signIn } from '../../browser/steps/signIn'

const outcomes = [
  ['The same member finds a form as it was', 'xiaoman', ['lin', '12']],
  ['Another member finds nothing typed into a form', 'xinren', ['', '']],
] as const

for (const [name, account, typed] of outcomes)
  journey(`${name} when the sign-in has ended`, async (help) => {
    const { page, open, at, tap, fill, signedIn, school } = help
    const fields = ['请填写微信号', '请填写提现金额']
    await signedIn()
    await open(withdrawalPage)
    await tap('微信')
    for (const [place, text] of ['lin', '12'].entries()) await fill(fields[place]!, text)
    await school.order({ path: `${shop}/`, body: { code: 401 } })
    await school.order({ path: '/auth/oauth/token', body: { code: 401 }, times: 1 })
    await tap('立即提现')
    await page.getByPlaceholder('请输入密码').waitFor()
    await school.reset()
    await signIn(help, account)
    await at(withdrawalPage)
    await tap('微信')
    for (const [place, text] of typed.entries())
      expect(await page.getByPlaceholder(fields[place]!).inputValue()).toBe(text)
  })
