/*
 * Opens web pages that work without the app and checks what they make of typed text and of their
 * address, and that some further pages exist in the build.
 */
import { expect, journey } from '../../browser/journey'
import { hearAlerts, webPages } from '../../browser/steps/webPages'

journey('The payment page wants an amount and keeps a remark as text', async (help) => {
  const { page, tap, fill, see } = help
  const nextAlert = hearAlerts(page)
  // The tags count as text: 3 + 13 + 4 = 20 characters, just the limit. One more gives 21/20 and
  // the alert.
  const longest = '<b>一二三四五六七八九十一二三</b>'
  await page.goto(`${webPages}/pay/pay.html`)
  expect(await tap('付款').then(nextAlert)).toBe('请输入支付金额！')
  await tap('添加备注')
  await fill('请输入备注', `${longest}四`)
  await see('21/20')
  expect(await tap('保存').then(nextAlert)).toBe('最多输入20个字，请重新输入！')
  await fill('请输入备注', longest)
  await tap('保存')
  await see(longest)
  await see('修改')
})

journey('A legal text names the school as it is written', async ({ page, see }) => {
  // Without the encoding, the & would end the parameter and the name would be cut to R.
  await page.goto(`${webPages}/userserv.html?deptName=${encodeURIComponent('R&D 网校')}`)
  await see(/R&D 网校/)
})

journey(
  'A legal text names the telephone that the school gives, and none from a link',
  async (help) => {
    const { page, see } = help
    // Both links carry 666, which must not decide the number: school 709 gives its own, and
    // without a school a general one appears.
    for (const [query, phone] of [
      ['orgDeptId=709&servicePhone=666', '400-000-0697'],
      ['servicePhone=666', '400-000-2027'],
    ] as const) {
      await page.goto(`${webPages}/userpro.html?${query}`)
      await see(phone)
    }
  },
)

journey('Pages that nothing links to are shipped', async ({ page }) => {
  // A plain request is enough here, and it returns a status such as 404 instead of throwing.
  const statusOf = async (name: string) =>
    (await page.request.get(`${webPages}/${name}.html`)).status()
  for (const name of 'browser copy course test div/286 pay/success pay/fail crm/userpro'.split(' '))
    expect(await statusOf(name), name).toBe(200)
})
