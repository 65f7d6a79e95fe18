/*
 * Walks through the help questions and the forms in which a member writes to the school. The
 * journeys follow what was typed: through a sign-in, a refusal, a blank field and a sign-in that
 * was abandoned. What arrives is judged by the bodies of the recorded requests, and what stays by
 * the fields and pictures on the page.
 */
import { expect, journey } from '../../browser/journey'
import { pick } from '../../browser/pick'
import { loginPage, signIn } from '../../browser/steps/signIn'

const pages = '/packages/me/pages'
const form = `${pages}/newFeedback/newFeedback`
const feedback = '/api-pro/school/member/feedback'

journey('Another question opens in place, so that back leads to the list', async (help) => {
  const { page, open, tap, see, at } = help
  await open(`${pages}/help/help`)
  await tap('账号与登录')
  await at(`${pages}/helpList/helpList`)
  await tap('忘记密码怎么办？')
  await see(/^在登录页点击/)
  // This question is tapped while another one is open. The single `goBack` below reaches the list
  // only if the second question took the place of the first in the history.
  await tap('如何更换绑定的手机号？')
  await see('先验证原号码，再填写新号码。')
  // The selector keeps to the page whose `data-page` ends in `helpDetail`, so that rows elsewhere
  // in the document are not counted. The question that is open is missing from the expected rows.
  const others = page.locator('[data-page$="helpDetail"] .question-rows button')
  expect(await others.allTextContents()).toEqual([
    '忘记密码怎么办？',
    '提示登录设备已达上限，应该如何处理？',
  ])
  await page.goBack()
  await at(`${pages}/helpList/helpList`)
})

journey("A guest's feedback survives the sign-in and a refusal", async (help) => {
  const { page, open, tap, see, fill, at, school } = help
  const pictures = page.getByAltText('已上传的图片')
  await open(form)
  await fill('请描述你的问题', '视频卡顿')
  await fill('请填写手机号，海外用户请填写邮箱', 'lin@mail.example')
  for (const count of [1, 2, 3]) {
    await pick(help, '添加图片', 'a.png')
    // Each picture has to appear before the next one is picked. After the third the button for
    // adding is gone, so three is the limit.
    await expect.poll(() => pictures.count()).toBe(count)
  }
  expect(await page.getByText('添加图片').count()).toBe(0)
  await tap(page.getByLabel('删除图片').first())
  await tap('提交')
  await signIn(help)
  await at(form)

  // `times: 1` spends the refusal on the first submission, so the second one reaches the school's
  // usual answer with the same text and pictures.
  await school.order({ path: feedback, body: { code: 500 }, times: 1 })
  await tap('提交')
  await see('提交失败')
  await tap('课程内容')
  await tap('提交')
  await see('提交成功')
  const typed = { memberId: 1001, fbTitle: '视频卡顿', contactInfo: 'lin@mail.example' }
  // Three pictures less the deleted one leave two addresses with one comma between them. `[^,]+`
  // rules out a third.
  const fbPics = expect.stringMatching(/^http[^,]+,http[^,]+$/)
  // Matching an array also checks its length, so the guest's first tap on 提交 must not have sent a
  // request of its own. Only `fbType` differs, as the type was chosen between the two.
  expect((await school.requests(feedback)).map(({ body }) => JSON.parse(body))).toMatchObject([
    { ...typed, fbPics, fbType: '' },
    { ...typed, fbPics, fbType: '1' },
  ])
  expect(await page.getByPlaceholder('请描述你的问题').inputValue()).toBe('')
  expect(await pictures.count()).toBe(0)
})

journey('The simple forms refuse blanks, and close when they are sent', async (help) => {
  const { open, tap, see, fill, at, signedIn, school } = help
  await signedIn()
  await open(`${pages}/feedback/feedback`)
  await fill('请写下遇到的问题或建议', '希望有夜间模式')
  // A lone space has to count as blank.
  await fill('手机号或邮箱', ' ')
  await tap('提交')
  await see('请输入您的联系方式')
  await fill('手机号或邮箱', '13800138000')
  await tap('提交')
  await at('/views/homes/home/home')

  await open(`${pages}/sendQuestion/sendQuestion?id=11101`)
  await fill('写得越具体，老师越容易解答', '  ')
  await tap('提交问题')
  await see('请输入你的问题')
  await fill('写得越具体，老师越容易解答', ' 如何复习？')
  await tap('提交问题')
  await at('/views/homes/home/home')
  // The first request is taken on purpose: had the blank question been sent, it would stand here
  // and fail the match. The space before the accepted text is sent as typed.
  const [sent] = await school.requests('/api-pro/school/member/courseQuestion/add')
  expect(JSON.parse(sent!.body)).toMatchObject({
    courseId: '11101',
    content: ' 如何复习？',
    type: 1,
  })
})

journey('A guest’s text only waits for the sign-in that it has asked for', async (help) => {
  const { page, open, tap, fill, at } = help
  await open(form)
  await fill('请描述你的问题', '视频卡顿')
  await fill('请填写手机号，海外用户请填写邮箱', 'lin@mail.example')
  await tap('提交')
  await at(loginPage)
  // Closing the sign-in page gives up the submission. The later sign-in starts from the me tab, so
  // the form has to open empty, whereas the journey above keeps the text when the sign-in is
  // completed.
  await tap('关闭')
  await tap('我的')
  await tap('去登录')
  await signIn(help, 'xinren')
  await at('/views/me/me')
  await tap('帮助中心')
  await tap('意见反馈')
  await at(form)
  expect(await page.getByPlaceholder('请描述你的问题').inputValue()).toBe('')
})
