import { expect, journey } from '../../browser/journey'
import { freshPaper } from '../../browser/steps/answering'

journey('A sheet that opens late takes no field from somebody who types', async (help) => {
  const { page, school, signedIn, open, tap } = help
  await signedIn()
  await school.order({ path: '/api-shop/front/extract/bank', delay: 2000 })
  await open('/packages/shop/pages/users/user_cash/index')
  await tap('请选择银行')
  const number = page.getByPlaceholder('请填写卡号')
  await number.tap()
  await page.keyboard.type('6222')
  await page.getByRole('dialog', { name: '请选择银行' }).waitFor()
  await page.keyboard.type('0233')
  expect(await number.inputValue()).toBe('62220233')
})

journey('A sheet that closes leaves the focus to the question it has opened', async (help) => {
  const { page, signedIn, open, tap } = help
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await tap('答题卡')
  await tap('交卷并查看结果')
  await page.getByRole('dialog', { name: '答题卡' }).waitFor({ state: 'hidden' })
  await page.keyboard.press('Tab')
  expect(await page.locator(':focus').innerText()).toBe('继续做题')
})
