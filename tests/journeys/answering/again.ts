import { expect, journey } from '../../browser/journey'
import { answering, freshPaper, sentTo } from '../../browser/steps/answering'

const tips = ['多选题需要点击【查看答案】才能判断对错', '多选题需要手动点击到下一题']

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
  await page.reload()
  await isAt(7)
  for (const tip of tips) await tap(tip)
  await choose('引火源')
  await expect.poll(answers).toContain('A,C,D')
})
