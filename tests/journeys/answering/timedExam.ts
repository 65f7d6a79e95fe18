/*
 * Checks the rules of timed exams: what is shown while one runs, how much time is left, and what
 * ends it. Members are often signed in with exam settings chosen for the case, and several
 * journeys open the paper by its address, so the page has to get the rules by itself. The outcome
 * is read from the timer, the pages that open and the start and submit requests.
 */
import { topPage } from '../../browser/onPage'
import { answering, examBegin, examInfo, sentTo } from '../../browser/steps/answering'
import { changeAnswers } from '../../browser/changeAnswers'
import { comeBack } from '../../browser/comeBack'
import { setAhead } from '../../browser/devices'
import { expect, journey } from '../../browser/journey'
import { bankTab, buttonOf } from '../../browser/steps/bank'

const result = '/packages/exam/examRankingInfo/examRankingInfo'

journey('A timed exam hides its verdicts, and ends after leaving it too often', async (help) => {
  const { page, tap, see, at, signedIn, school, anotherDevice } = help
  const { slide } = answering(help)
  const tablet = await anotherDevice()
  await tablet.signedIn('kaosheng')
  await signedIn('kaosheng', { isAnalysis: true })
  // Neither device has seen the exam's row, which carries its rules.
  for (const device of [tablet, help]) {
    await device.open(`${examInfo}?type=1&id=1101912&timingId=1101&isOriginal=0&filterType=`)
    await device.see('0/3次')
  }
  await tap('开始考试')
  const first = slide.getByRole('radio').first()
  await first.tap()
  // Even with isAnalysis set, the choice stays neutral and no right answer is shown while the exam
  // runs.
  expect(await first.getAttribute('data-tone')).toBe('blue')
  expect(await slide.getByText(/正确答案/).count()).toBe(0)
  await tablet.open(`${result}?timingId=1101`)
  await tablet.see('暂无数据')

  await comeBack(page)
  await see('请勿离开考试')
  await comeBack(page)
  await at(result)
  const [start] = await sentTo(school, 'paper/startAnswer')
  expect(start).toMatchObject({ timingId: 1101, logType: 'exam', examType: 1, paperType: 9 })
  expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([{ timingId: 1101, isEnd: 1 }])

  await tablet.open(`${result}?timingId=1101`)
  await tablet.see('学海无涯，请再接再厉！')
})

journey('An exam in progress continues with the time that is left', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  // The row that led here is older than the attempt, which started five minutes ago.
  await signedIn('kaosheng', { examConfig: { timingId: 1103, examStatus: 1 } })
  await open(`${examInfo}?type=1&id=1101914`)
  await tap('开始考试')
  await answering(help).isAt(3)
  // Thirty minutes less the five already used leave 25; going down to 22 allows for a slow run.
  await see(/^00:2[2-5]:\d\d$/)
  await tap('返回')
  await see('当前考试中，退出将提交试卷！')
  // With the question open, going back closes only the question and not the exam, so the arrow has
  // to ask again.
  await page.goBack()
  await help.gone('当前考试中，退出将提交试卷！')
  await at(examBegin)
  await tap('返回')
  await see('当前考试中，退出将提交试卷！')
  await comeBack(page, 1)
  await at(result)
  await help.gone('当前考试中，退出将提交试卷！')
  expect(await sentTo(school, 'paper/startAnswer')).toMatchObject([{ id: '9980037' }])
  // 1800 seconds are the full thirty minutes, since the exam was ended by its time and not by the
  // learner.
  expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([{ answerTime: 1800 }])
})

journey(
  'On a phone whose clock is slow, an exam never has more than its full time',
  async (help) => {
    const { page, open, tap, see, signedIn } = help
    await setAhead(page, -600)
    await signedIn('kaosheng', { examConfig: { timingId: 1103, examStatus: 1 } })
    await open(`${examInfo}?type=1&id=1101914`)
    await tap('开始考试')
    // By a slow clock the attempt can seem to start in the future, and the limit minus the elapsed
    // time would exceed thirty minutes. The timer has to stop at the full time.
    await see(/^00:(30:00|29:\d\d)$/)
  },
)

journey('The rules say whether a past attempt opens, and how much it shows', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  const paper = `${examInfo}?type=1&id=1101916`
  const exam = { timingId: 1105, paperId: 1101916 }
  await signedIn('kaosheng', { examConfig: { ...exam, seeExamInfo: 1, seeInfo: 2 } })
  await open(paper)
  await tap('30分')
  await at(examBegin)
  await see('错题答案')
  await see(/正确答案：/)
  expect(await page.getByText('参考解析：').count()).toBe(0)

  await signedIn('kaosheng', { examConfig: { ...exam, dataShow: 2 } })
  await open(paper)
  // Waiting for the button first matters, as count() would also find nothing on a page that has
  // not loaded.
  await see('开始考试')
  expect(await page.getByText('历史成绩').count()).toBe(0)
  await open(paper.replace('type=1', 'type=0'))
  await see('历史成绩')
})

journey('A new attempt has its full time, whatever was stored under its id', async (help) => {
  const { open, tap, see, signedIn, school } = help
  // This end is a second in the past. A timer that took it over would find the new attempt already
  // finished.
  const examTime = { end: Date.now() - 1000, limit: 1800 }
  const kept = { 'examTime/9980037': examTime, 'examTime/9980038': examTime }
  await signedIn('kaosheng', { examConfig: { timingId: 1101 }, ...kept })
  for (const [data, paper, button] of [
    [9980037, 'type=1&id=1101912', '开始考试'],
    [9980038, 'type=0&id=1101504', '模拟考试'],
  ] as const) {
    const body = { code: 200, data }
    // The start is made to return the very id that the stored time belongs to.
    await school.order({ path: '/api-pro/exam/paper/startAnswer', body, times: 1 })
    await open(`${examInfo}?${paper}`)
    await tap(button)
    await see(/^00:29:\d\d$/)
  }
})

journey('An exam continues after a break, with any minutes added meanwhile', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  // The school's times may come from another time zone than the phone's.
  await page.route(/timing\/byType/, async (route) => {
    const response = await route.fetch()
    const json = await response.json()
    // &&= changes only rows that have an answerDate. Time reckoned from the year 2020 would be
    // long used up, so the timer must not depend on it.
    for (const exam of json.data) exam.answerDate &&= '2020-01-01 09:00:00'
    await route.fulfill({ response, json })
  })
  await signedIn()
  await open(bankTab)
  await tap(buttonOf(page, '阶段测评', '去考试'))
  await tap('开始考试')
  await answering(help).slide.getByRole('radio').first().tap()
  await page.goBack()
  await at(bankTab)
  await changeAnswers(page, '/paper/getPaperInfo/*', (name, value) =>
    name === 'suggestTime' ? 60 : value,
  )
  await tap(buttonOf(page, '阶段测评', '去考试'))
  await tap('开始考试')
  // With suggestTime changed to 60, an hour less the short time used so far leaves 58 or 59
  // minutes.
  await see(/^00:5[89]:\d\d$/)
  expect(await sentTo(school, 'paper/paperSubmit')).toEqual([])
})

journey('An exam is handed in under its own id, even if another is open since', async (help) => {
  const { page, open, tap, at, signedIn, school } = help
  const { isAt, handIn } = answering(help)
  await signedIn('kaosheng')
  await open(bankTab)
  await tap(buttonOf(page, '阶段测评', '去考试'))
  await tap('开始考试')
  await isAt(1)
  await page.goBack()
  await at(bankTab)
  await tap(topPage(page).getByRole('heading', { name: /闭卷统考/ }))
  await page.goForward()
  await isAt(1)
  await handIn()
  await tap('交卷')
  await at(result)
  // 1101 is the first exam's, although the other was tapped after leaving it and before going
  // forward again.
  expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([{ timingId: 1101 }])
})
