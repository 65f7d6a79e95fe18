/*
 * Covers the daily punch-in and the list of past records. A punch-in fetches a question list,
 * starts a paper and is completed by handing it in, after which the page shows the new count of
 * days. Several journeys delay or refuse one of those requests to see that a late or failed answer
 * neither opens the wrong page nor disables the button.
 */
import { queryOf, topPage } from '../../browser/onPage'
import { answering, examBegin, report, sentTo } from '../../browser/steps/answering'
import { buttonOf, subjectTile } from '../../browser/steps/bank'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { loginPage } from '../../browser/steps/signIn'

const daily = '/packages/exam/everyDay/everyDay'
const ofFirstSubject = `${daily}?curSubjectId=1101&curSubjectName=基础知识`
const records = '/packages/exam/record/record'
const refused = { code: 500, msg: '试卷已下架' }

journey("The day's paper, handed in, is the day's punch-in", async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  const strip = topPage(page).getByRole('list')
  // Distance from the strip's right end. Fractions of a pixel can remain there, so anything under
  // 2 counts as the end.
  const beforeEnd = () =>
    strip.evaluate((box) => box.scrollWidth - box.clientWidth - box.scrollLeft)
  await signedIn()
  await open(ofFirstSubject)
  await see('今日未打卡')
  await expect.poll(beforeEnd).toBeLessThan(2)
  // Scrolled to its start here, the strip can pass the last check of its position only by moving
  // again.
  await strip.evaluate((box) => box.scrollTo(0, 0))

  const path = '/api-pro/exam/everyday/getEveryDayQuestionList'
  await school.order({ path, body: { code: 200, data: null }, times: 1 })
  await tap('开始打卡')
  await see('今天没有练习题')
  await tap('开始打卡')
  await answering(help).slide.getByRole('radio').first().tap()
  await answering(help).handIn()
  await tap('交卷')
  await at(report)
  // With getData held, 已打卡 can come only from what the phone knows of the finish; the 19 days have
  // to wait for the answer.
  const letThrough = await hold(page, /everyday\/getData/)
  await page.goBack()
  await see('已打卡')
  await letThrough()
  await see('19天')
  await strip.getByRole('listitem').last().getByLabel('已完成').waitFor()
  await expect.poll(beforeEnd).toBeLessThan(2)
  const [start] = await sentTo(school, 'paper/startAnswer')
  expect(start).toMatchObject({ paperType: 8, subjectId: '1101', questionNum: 5 })

  await tap('全部排行')
  await see('晚风')
  expect(await topPage(page).locator('.rank-row').first().textContent()).toMatch(/林小满\s*19/)
})

journey('The late paper of one subject does not open over the next', async (help) => {
  const { page, open, tap, at, signedIn, school } = help
  await signedIn()
  await open(ofFirstSubject)
  const letThrough = await hold(page, /getEveryDayQuestionList/, { times: 1 })
  await tap('开始打卡')
  await tap(page.locator('.subject-bar'))
  await tap(subjectTile(page, '设施操作'))
  await at(daily)
  // The held list belongs to the first subject. It arrives after the switch, and the next tap has
  // to start a paper of the second one.
  await letThrough()
  await tap('开始打卡')
  await at(examBegin)
  const starts = (await sentTo(school, 'paper/startAnswer')).filter(({ id }) => !id)
  expect(starts).toMatchObject([{ subjectId: '1102' }])
  expect(String(starts[0].paperId)).toMatch(/^1102/)
})

journey(
  'At midnight the daily page changes to the new day, even if the phone’s clock is fast',
  async (help) => {
    const { page, open, see, signedIn, school } = help
    await page.clock.install({ time: new Date('2027-03-03T23:59:00+08:00') })
    const data = { subjectId: 1101, clockDay: 18, isClock: 1, accuracy: 60 }
    const path = '/api-pro/exam/everyday/getData'
    // Two answers still say punched in: the one on opening, and the one just after the phone's
    // midnight, when the school's day has not changed yet. The new day can come only from a later
    // request, after another minute.
    await school.order({ path, body: { code: 200, data }, times: 2 })
    await signedIn()
    await open(ofFirstSubject)
    await see('已打卡')
    await Promise.all([page.waitForResponse(new RegExp(path)), page.clock.fastForward('01:00')])
    await page.clock.fastForward('01:00')
    await see('开始打卡')
  },
)

journey("Without the day's data the button still starts, or asks for a sign-in", async (help) => {
  const { open, tap, see, at, school } = help
  await school.order({ path: '/api-pro/exam/everyday/getData', body: refused })
  await open(ofFirstSubject)
  await see('加载失败')
  await see('100+')
  await tap('开始打卡')
  await at(loginPage)
  // The login comes first: without a sign-in no question list is asked for.
  expect(await school.requests('/api-pro/exam/everyday/getEveryDayQuestionList')).toEqual([])
})

journey('A record is continued or repeated, and a refusal opens nothing', async (help) => {
  const { page, open, tap, see, gone, at, signedIn, school } = help
  const rows = topPage(page).locator('article')
  await signedIn()
  await open(records)
  await tap('全部记录')
  await tap(page.getByRole('radio', { name: '模拟考试' }))
  await gone('查看数据')
  await see('模拟试题')
  expect(await rows.count()).toBe(1)

  for (const call of ['getPaperInfo', 'startAnswer']) {
    const body = { code: 500, msg: `${call}失败` }
    // The refusals come in turn: round one stops at the paper, round two at the start. Neither may
    // get as far as the answer card.
    await school.order({ path: `/api-pro/exam/paper/${call}`, body, times: 1 })
    await tap('重做')
    await see(body.msg)
    await at(records)
  }
  expect(await school.requests('/api-pro/exam/paper/answerCard')).toEqual([])

  await tap('重做')
  await answering(help).isAt(1)
  const { answerId } = queryOf(page)
  await tap('返回')
  await tap(buttonOf(page, '做对0道', '继续'))
  await at(examBegin)
  // The same answerId shows that 继续 opens the attempt that 重做 created, not a new one.
  expect(queryOf(page)).toEqual({ examType: 'test', paperKnowId: '1101601', answerId })
})

journey('The records keep the answers of an exam that is still running', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  await signedIn('kaosheng')
  await open(records)
  await tap(buttonOf(page, '统考试卷（3）', '查看数据'))
  await see('考试结束后才能查看')
  await at(records)
  await tap(buttonOf(page, '统考试卷（4）', '查看数据'))
  await at(examBegin)
})
