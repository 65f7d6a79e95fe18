/*
 * Checks two cases in which an answer with several letters builds on earlier taps: a question from
 * the learner's list of errors, and a paper reloaded halfway through. What counts is the state at
 * the moment the learner moves on or the service is told, so the journeys compare the requests
 * sent and not just the screen.
 */
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { answering, examBegin, freshPaper, sentTo } from '../../browser/steps/answering'

const tips = ['多选题需要点击【查看答案】才能判断对错', '多选题需要手动点击到下一题']

journey('An error starts again without an answer, and its last answer counts', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  const { slide, openCard } = answering(help)
  const path = '/api-pro/exam/user/delErrorQuestion'
  const removals = () => school.requests(path)
  await signedIn()
  // The question is not known in advance. Its right letters are taken from the app's own response,
  // and the wait has to start before the page opens.
  const asked = page.waitForResponse(/getQuestionInfoById/)
  await open(`${examBegin}?examType=error&questionType=2`)
  const { correct } = (await (await asked).json()).data
  for (const tip of tips) await tap(tip)
  await openCard()
  for (const count of ['做对（0）', '部分做对（0）', '做错（0）']) await see(count)
  await tap('第1题，未做')

  const letter = (prefix: string) => slide.getByRole('checkbox').nth('ABCDE'.indexOf(prefix))
  // The first letter that is not among the right ones. With `A,C` as the answer this is B.
  const tooMany = [...'ABCD'].find((prefix) => !correct.includes(prefix))!
  // All the right letters and one wrong one make the answer wrong, so moving on and back must not
  // remove the question.
  for (const prefix of [...correct.split(','), tooMany]) await tap(letter(prefix))
  await tap('下一题')
  await tap('上一题')
  expect(await removals()).toEqual([])

  // The second tap on the wrong letter takes it away again, and the right answer is left. Its
  // removal fails once with a 502 and has to be repeated when the learner comes back to the app.
  await school.order({ path, status: 502, times: 1 })
  await tap(letter(tooMany))
  await tap('下一题')
  await expect.poll(removals).toHaveLength(1)
  await comeBack(page)
  await expect.poll(removals).toHaveLength(2)
})

journey('A letter joins those that were chosen before a reload', async (help) => {
  const { page, open, tap, signedIn, school } = help
  const { choose, goTo, isAt } = answering(help)
  const answers = async () =>
    (await sentTo(school, 'paper/addAnswerLog')).map(({ answerContent }) => answerContent)
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await goTo(7)
  for (const tip of tips) await tap(tip)
  await choose('可燃物')
  await choose('助燃物')
  await expect.poll(answers).toContain('A,C')
  // The reload empties the page's memory. The next letter has to give `A,C,D`, whereas an app that
  // forgot the earlier ones would send `D` alone.
  await page.reload()
  await isAt(7)
  for (const tip of tips) await tap(tip)
  await choose('引火源')
  await expect.poll(answers).toContain('A,C,D')
})
