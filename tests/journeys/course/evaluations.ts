/*
 * Writes evaluations and notes for a course and checks what is refused, what is sent and what the
 * lists show afterwards. Refusals come in two kinds: the form's own hints, and failures ordered
 * from `school`, after which the same input must still be usable.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

const views = '/packages/course/views'
const comments = '/api-pro/school/course/courseComment/list'
const addComment = '/api-pro/school/member/courseComment/add'
const field = '说说你的听课感受或建议吧…'

journey('A course is evaluated once, and its list continues after a failed page', async (help) => {
  const { page, signedIn, open, tap, see, gone, fill, school } = help
  await signedIn()
  await open(`${views}/evaluate/evaluate?courseId=11101&activityId=`)
  await see('共12条评价')
  await tap('提交')
  await see('请输入评价内容')
  await fill(field, '讲得很清楚')
  await tap('提交')
  await see('请选择评分')

  await tap(page.getByRole('radio', { name: '5星' }))
  // The held answer keeps the first request open during the double click, so the single request
  // counted below proves that the second click sent nothing.
  const letThrough = await hold(page, addComment)
  await page.getByRole('button', { name: '提交' }).dblclick()
  await letThrough()
  await see('我的评价')
  await see('共13条评价')
  await gone('提交')
  expect(await school.requests(addComment)).toHaveLength(1)

  // The failure applies to one request, so the retry loads the page that was missing.
  await school.order({ path: comments, body: { code: 500, msg: '稍后再试' }, times: 1 })
  await page.getByText('滚动查看更多').scrollIntoViewIfNeeded()
  await tap('加载失败，点击重试')
  await see('重点划得准，省了不少时间。')
  await see('没有更多了')
})

journey('The bare form asks first, and keeps what was typed when it is refused', async (help) => {
  const { page, signedIn, open, tap, see, fill, at, school } = help
  await signedIn()
  await open(`${views}/sendComments/sendComments?courseId=11102`)
  // A single space passes as content here, and the confirmation comes before the rating is
  // checked.
  await fill(field, ' ')
  await tap('提交')
  await tap('确定')
  await see('请选择评分')
  await tap('取消')

  await tap(page.getByRole('radio', { name: '3星' }))
  await school.order({ path: addComment, body: { code: 500, msg: '稍后再试' }, times: 1 })
  await tap('提交')
  await tap('确定')
  await see('稍后再试')
  // The dialog is still open after the refusal. Confirming again sends the same text and rating,
  // which the last recorded request shows.
  await tap('确定')
  await at('/views/homes/home/home')
  const { body } = (await school.requests(addComment)).at(-1)!
  expect(JSON.parse(body)).toMatchObject({ courseId: '11102', content: ' ', grade: 3 })
})

journey('Notes can only be read, unless they were opened for a question', async (help) => {
  const { page, signedIn, open, tap, see, gone } = help
  const notes = `${views}/videoNote/videoNote`
  await signedIn()
  await open(notes)
  await see('先看框架图再做题，第二章占四成分值。')
  await gone('我来解析')

  await open(`${notes}?questionId=110111101&grade=4`)
  await tap('我来解析')
  await see('很难')
  // Typing without a tap relies on the field having the focus already. Four characters are
  // refused, and the five of 先排除两项 are accepted.
  await page.keyboard.type('abcd')
  await tap('提交')
  await see('解析内容必须大于5个字')
  await page.getByRole('textbox').fill('先排除两项')
  await page.keyboard.press('Enter')
  await gone('很难')
  await page.locator('article', { hasText: '先排除两项' }).waitFor()
})
