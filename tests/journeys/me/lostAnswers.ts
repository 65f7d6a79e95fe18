/*
 * Checks what a member sees and what is sent when the school's answer is replaced, lost or a
 * refusal. `forms` pairs a request with the steps that cause it, and the loop turns each entry
 * into a journey that counts the requests. The cancellation of an account needs more care, because
 * a lost answer can hide a success: it has to end signed out if it took effect, and to leave the
 * member on the page if it did not.
 */
import { expect, journey, type Help } from '../../browser/journey'
import { mishaps } from '../../browser/mishaps'
import { loginPage } from '../../browser/steps/signIn'

const pages = '/packages/me/pages'
const member = '/api-pro/school/member'

/** The request, and the steps that lead to it. */
const forms: Record<string, [string, (help: Help) => Promise<void>]> = {
  'A code by SMS': [
    '/api-pro/common/sendCode',
    async ({ page, open, tap }) => {
      await open('/packages/shop/pages/users/user_pwd_edit/index')
      await tap(page.getByRole('button', { name: '验证码' }))
    },
  ],
  'A question': [
    `${member}/courseQuestion/add`,
    async ({ open, fill, tap }) => {
      await open(`${pages}/sendQuestion/sendQuestion?id=11101`)
      await fill('写得越具体，老师越容易解答', '如何复习？')
      await tap('提交问题')
    },
  ],
  Feedback: [
    `${member}/feedback`,
    async ({ open, fill, tap }) => {
      await open(`${pages}/feedback/feedback`)
      await fill('请写下遇到的问题或建议', '希望有夜间模式')
      await fill('手机号或邮箱', '13800138000')
      await tap('提交')
    },
  ],
}

for (const [name, [path, send]] of Object.entries(forms))
  journey(`${name} is sent once, even if a hotel’s sign-in page answers`, async (help) => {
    await help.signedIn()
    // Without `times` the order is not limited to one answer, so a silent second try would meet it
    // too and show in the count below.
    await help.school.order({ path, lose: 'hotel' })
    await send(help)
    await help.see('网络异常请重试！')
    expect(await help.school.requests(path)).toHaveLength(1)
  })

journey('A notice behind a hotel’s sign-in page does not show as missing', async (help) => {
  const { page, open, see, school } = help
  await school.order({ path: `${member}/readNotice`, lose: 'hotel' })
  await open('/packages/me/views/messageDetail/messageDetail?id=1')
  await see('重新加载')
  // The foreign page speaks of 酒店, and none of its words may reach the notice.
  expect(await page.getByText('酒店').count()).toBe(0)
})

// `as const` keeps the three names as literal types, so that each can index `mishaps`.
for (const mishap of ['a broken line', 'a gateway’s page', 'a network that stays away'] as const)
  journey(`An account that was cancelled under ${mishap} is signed out`, async (help) => {
    const { page, open, tap, see, at, signedIn } = help
    await signedIn()
    await open(`${pages}/cancel/cancel`)
    await tap('已清楚风险，确定继续')
    await mishaps[mishap](help, '/api-shop/front/user/cancel', () => tap('是'))
    await at('/views/me/me')
    await see('去登录')
    // `data-page` is matched without the leading slash, which `slice(1)` removes. The member must
    // land on the me tab without being sent to the sign-in page.
    expect(await page.locator(`[data-page="${loginPage.slice(1)}"]`).count()).toBe(0)
  })

journey(
  'An account whose cancellation was refused or never arrived stays signed in',
  async (help) => {
    const { open, tap, see, signedIn, school } = help
    const cancel = '/api-shop/front/user/cancel'
    await signedIn()
    await open(`${pages}/cancel/cancel`)
    const reason = '您还有36.50元佣金未提现'
    await school.order({ path: cancel, body: { code: 500, msg: reason }, times: 1 })
    await tap('已清楚风险，确定继续')
    await tap('是')
    await see(reason)
    // This order replaces the refusal, which was used up by the first yes. A 504 carries no reason
    // from the school, so the page shows a text of its own, and the steps start again from the
    // warning.
    await school.order({ path: cancel, status: 504 })
    await tap('已清楚风险，确定继续')
    await tap('是')
    await see('注销未成功，请重试')
  },
)
