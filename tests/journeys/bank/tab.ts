/*
 * Looks at the question bank tab as a guest, as a member and as a learner without any practice,
 * and then at answers that fail, hang or come late. The sections load through separate requests,
 * so a journey can disturb one path and watch the others. Answers are ordered before the tab opens
 * or is returned to, since that is when it asks for them.
 */
import { queryOf, topPage } from '../../browser/onPage'
import { bankTab, subjectPage } from '../../browser/steps/bank'
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { loginPage, signIn } from '../../browser/steps/signIn'

const exams = '/api-pro/exam/timing/byType'
const banners = '/api-pro/school/org/getBanner'

journey('The tab shows a guest nothing personal, before a sign-in and after it', async (help) => {
  const { page, open, tap, see, gone, at, school } = help
  await open(bankTab)
  await see('开始练习')
  await see('0个')
  await see('今天已有0人完成打卡')
  const asked = await school.requests('/api-pro/exam/')
  // Before the sign-in, the requests under this path may be none but those for `/knowCount/`.
  expect(asked.filter(({ path }) => !path.includes('/knowCount/'))).toEqual([])

  await tap('历年真题')
  await signIn(help, 'kaosheng')
  await at(bankTab)
  await see('累计打卡18天')
  await see(/距离\d+年消防设施操作员考试还有/)
  await see('定时考试')
  expect(await topPage(page).locator('article').count()).toBe(5)

  await tap('我的')
  await tap('设置')
  await tap('退出登录')
  await see('去登录')
  await tap('题库')
  await see('累计打卡0天')
  await see('0个')
  for (const text of ['定时考试', '上次练习到', '考试还有']) await gone(text)
  await tap('去打卡')
  await at(loginPage)
})

journey('No section of the tab waits for another, or fails with it', async (help) => {
  const { page, open, see, gone, signedIn, school } = help
  // The rules are JSON inside a string. `{` cannot be parsed, while the other one yields 45
  // minutes, and both exams must be listed all the same.
  const row = { timingId: 1, paperId: 1, status: 1, examNum: 0 }
  const data = [
    { ...row, examName: '规则损坏的考试', rules: '{' },
    { ...row, timingId: 2, examName: '完好的考试', rules: '{"suggestTime":45}' },
  ]
  await signedIn()
  // The first request for the totals gets no answer at all.
  await page.route(/getQuestionData/, () => {}, { times: 1 })
  await school.order({ path: exams, body: { code: 200, data } })
  await open(bankTab)
  // `--个` is what the totals show while their request hangs. The other sections must be there
  // without waiting for it.
  for (const text of ['规则损坏的考试', '考试时间：45分钟', '上次练习到', '--个']) await see(text)

  await school.reset()
  for (const path of [exams, '/api-pro/exam/know/'])
    await school.order({ path, body: { code: 500, msg: '服务繁忙' } })
  // The route above applied once, so this time the totals arrive. The exams disappear with their
  // failed request, but 上次练习到 stays although its request fails as well.
  await comeBack(page)
  await gone('完好的考试')
  await see(/^\d+个$/)
  await see('上次练习到')
})

journey('A learner who has not practised yet first chooses a subject', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await signedIn()
  // A success without `data` stands for a learner with no record of practice.
  await school.order({ path: '/api-pro/exam/know/KnowledgeRecord/', body: { code: 200 } })
  await open(bankTab)
  await tap('开始练习')
  await at(subjectPage)
  await tap('返回')
  await at(bankTab)

  await tap('开始练习')
  await tap(topPage(page).getByRole('button', { name: '消防法规', exact: true }).last())
  await see('第一章 消防法规概述')
  // The address holds the text `null` twice, yet the chapters are asked for once, with the id of
  // the chosen subject.
  expect(queryOf(page)).toEqual({ curSubjectId: 'null', curSubjectName: 'null' })
  const asked = await school.requests('/api-pro/exam/know/getKnowList')
  expect(asked.map(({ query }) => query.subjectId)).toEqual(['1107'])
})

journey('Late cards do not move anything that can be tapped on the tab', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  const top = (text: string) =>
    topPage(page)
      .getByText(text, { exact: true })
      .evaluate((element) => element.getBoundingClientRect().top)
  await signedIn('kaosheng')
  for (const path of [exams, '/api-pro/school/org/getTimeAxis', '/api-pro/exam/know/'])
    await school.order({ path, delay: 3000, times: 1 })
  await school.order({ path: banners, delay: 2500, body: { code: 200, data: [] } })
  await open(bankTab)
  await see('错题练习')
  // The positions must be read before the delayed cards arrive, which leaves about three seconds.
  // Compared afterwards, they show whether a card has pushed anything down.
  const places = [await top('错题练习'), await top('每日一练')]
  await see(/距离\d+年/)
  await see('定时考试')
  expect([await top('错题练习'), await top('每日一练')]).toEqual(places)

  // On the next visit, every card is in its usual place.
  await tap('我的')
  await tap('题库')
  // A smaller `top` lies higher on the screen, so the exam card now stands above 错题练习.
  await expect.poll(async () => (await top('定时考试')) < (await top('错题练习'))).toBe(true)
})
