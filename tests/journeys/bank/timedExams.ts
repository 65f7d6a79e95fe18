/*
 * Follows timed exams from the tab or their list to the result, and from there to ranking, review
 * and retake. `handIn` and the tap on 交卷 after it end a sitting. What a result may show depends on
 * the status and the rules of its exam, so the journeys use different exams, or change the status
 * in passing answers. Late answers are produced with `hold`, and each journey returns to a known
 * page before it goes on.
 */
import { changeAnswers } from '../../browser/changeAnswers'
import { comeBack } from '../../browser/comeBack'
import { queryOf, topPage } from '../../browser/onPage'
import { answering, examBegin, examInfo, sentTo } from '../../browser/steps/answering'
import { bankTab, buttonOf } from '../../browser/steps/bank'
import { hold, nextAnswer } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

const list = '/packages/exam/timingExamList/timingExamList'
const result = '/packages/exam/examRankingInfo/examRankingInfo'

journey('A timed exam leads from its card to result, ranking, review and retake', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  const { slide, handIn } = answering(help)
  // Expects the information page to be open and ends on the result. One question is answered at
  // each sitting, and the journey counts on failing each time, because `attempts` finds its rows
  // by 不及格.
  async function sitTheExam() {
    await at(examInfo)
    await tap('开始考试')
    await slide.getByRole('radio').first().tap()
    await handIn()
    await tap('交卷')
    await at(result)
  }
  // A locator is looked up anew at each use, so this one also counts the attempts that are added
  // later.
  const attempts = topPage(page).getByRole('button', { name: /不及格/ })

  await signedIn('kaosheng')
  await open(bankTab)
  await tap(buttonOf(page, '阶段测评', '去考试'))
  await sitTheExam()
  await see('学海无涯，请再接再厉！')
  await see('您目前的正确率偏低')

  await tap('全部排行')
  const ranked = topPage(page).locator('.rank-row')
  await see('晚风')
  // Hovering scrolls the last row into view, which makes the list load more. Polling repeats this
  // until rank 45 is the last row.
  const lastRank = () =>
    ranked
      .last()
      .hover()
      .then(() => ranked.last().textContent())
  await expect.poll(lastRank).toMatch(/^45\s*高考生/)
  await see('没有更多了')
  await tap('返回')

  await tap(attempts)
  await at(examBegin)
  expect(queryOf(page)).toMatchObject({ examType: 'paperLookAnalysis', paperKnowId: '1101912' })
  await tap('返回')

  // `count` is the number of the coming sitting: the second begins at 1/3次 and the third at 2/3次.
  // After that 重考 must be gone.
  for (const count of [2, 3]) {
    await tap('重考')
    await see(`${count - 1}/3次`)
    await sitTheExam()
    await expect.poll(() => attempts.count()).toBe(count)
  }
  expect(await topPage(page).getByText('重考').count()).toBe(0)
  const starts = (await sentTo(school, 'paper/startAnswer')).filter(({ id }) => !id)
  expect(starts.map(({ timingId }) => timingId)).toEqual([1101, 1101, 1101])

  await tap('返回')
  await at(bankTab)
  await see('考试次数：3/3')
})

journey(
  'An exam that the school has not counted yet gets its result a little later',
  async (help) => {
    const { page, open, tap, see, at, signedIn } = help
    // The callback reads this variable for each answer that passes, so setting it to true later
    // lets the real status through without another route.
    let isCounted = false
    for (const path of ['/paper/getReport/', '/timing/byType'])
      await changeAnswers(page, path, (name, value) =>
        name === 'status' && !isCounted ? 6 : value,
      )
    await signedIn('kaosheng')
    await open(bankTab)
    await tap(buttonOf(page, '阶段测评', '去考试'))
    await tap('开始考试')
    await answering(help).handIn()
    await tap('交卷')
    await see('交卷成功，请等待批阅！')

    // The list must not lead into the exam again.
    await tap('返回')
    await at(bankTab)
    await tap('消防设施操作员阶段测评')
    await at(result)
    // The wait for the answer has to begin before the app returns, or a quick answer could slip
    // past it. The text is then checked against a fresh report.
    await Promise.all([nextAnswer(page, /getReport/), comeBack(page, 0.5)])
    await see('交卷成功，请等待批阅！')
    // Nothing is tapped from here on, so the page itself has to ask again and replace the waiting
    // text.
    isCounted = true
    await see('学海无涯，请再接再厉！')
  },
)

journey('The list keeps each tab with its own exams, and opens a result once', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  await signedIn('kaosheng')
  await open(list)
  for (const status of ['待考', '待阅卷', '及格', '不及格', '缺考', '考试中']) await see(status)

  // The answer for 待考 is held until 缺考 is open. If it still replaced the list, there would be five
  // exams instead of one.
  const letThrough = await hold(page, '/api-pro/exam/timing/byType', { times: 1 })
  await tap('待考(5)')
  await tap('缺考(1)')
  await letThrough()
  await tap(/入学测试/)
  expect(await topPage(page).locator('article').count()).toBe(1)

  await tap('已考(5)')
  await tap(buttonOf(page, '月度考试', '重做'))
  await see('最新记录')
  await tap('返回')
  await at(list)
})

journey('A result shows no more than the rules of its exam allow', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  // Has to be called with the list open, and goes back to it, so the calls must follow one
  // another. The parts come in the order of the array below, not in that of the page.
  const shown = async (exam: RegExp) => {
    await tap(exam)
    await see('及格分')
    const text = await topPage(page).innerText()
    const parts = ['请等待批阅', '最高记录', '答对', '正确率', '排行榜', '考试记录', '重考']
    await tap('返回')
    await at(list)
    return { text, parts: parts.filter((part) => text.includes(part)) }
  }
  await signedIn('kaosheng')
  await open(result)
  await see('暂无数据')
  await see('返回上一页')

  await open(list)
  expect((await shown(/内部选拔考试/)).parts).toEqual([])
  const marking = await shown(/主观题专项考试/)
  expect(marking.parts).toEqual(['请等待批阅', '考试记录'])
  // With the `m` flag the pattern is tried on each line, so a line such as `60分` would count as a
  // score.
  expect(marking.text).not.toMatch(/^\d+分$/m)
  const ended = await shown(/期中考试/)
  expect(ended.parts).toEqual(['最高记录', '答对', '正确率', '排行榜', '考试记录'])

  await tap(/冲刺摸底考试/)
  await tap(topPage(page).getByRole('button', { name: /不及格/ }))
  await at(examBegin)
  expect(queryOf(page).examType).toBe('paperOnlyError')
})

journey(
  'A guest at the list of exams finds the way to sign in, and is not sent there',
  async (help) => {
    const { page, open, see, at } = help
    await open(list)
    await see('去登录')
    // A redirect could still follow the first display, so the address is checked after the
    // requests have come to rest.
    await page.waitForLoadState('networkidle')
    await at(list)
  },
)
