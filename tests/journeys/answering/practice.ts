/*
 * Takes practice and mock papers through whole visits: answering, verdicts, the report, the review
 * and the way back. Within a journey the steps build on each other, since answers given early
 * decide the score and the list of wrong answers checked later. The learner's choices are followed
 * on the screen and, in some journeys, in the requests that the school received.
 */
import {
  answering,
  examBegin,
  examInfo,
  freshPaper,
  report,
  sentTo,
} from '../../browser/steps/answering'
import { expect, journey } from '../../browser/journey'
import { swipeOn } from '../../browser/drag'
import { playPage } from '../../browser/steps/lesson'

journey('Every type of question is answered, reported on and reviewed', async (help) => {
  const { page, open, tap, see, fill, at, signedIn } = help
  const { slide, option, choose, isAt, goTo, handIn } = answering(help)
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await choose('不应小于0.5m')
  await swipeOn(page)
  await isAt(2)
  await choose('A类火灾')
  await tap('查看答案')
  await slide.getByText('回答错误').waitFor()

  await goTo(7)
  await tap('多选题需要点击【查看答案】才能判断对错')
  await tap('多选题需要手动点击到下一题')
  await choose('可燃物')
  await choose('引火源')
  // Blue marks a choice without a verdict; the colour must not tell right from wrong before 查看答案
  // is tapped.
  expect(await option('可燃物').getAttribute('data-tone')).toBe('blue')
  await tap('查看答案')
  await see('部分答对')

  await goTo(13)
  await slide.getByLabel('第1空').fill('预防')
  await slide.getByLabel('第2空').fill('防消')
  await goTo(15)
  await tap('查看答案')
  await fill('自评分数', '7')
  await tap('保存')
  // A score of 7 without an answer is kept out of the total, so an answer has to be saved too
  // before the 7 can count in the report.
  await see('填写答案后，自评分数才会计入')
  // The answer holds a <, which has to come back as text and not be read as markup.
  await slide.getByPlaceholder('开始答题…').fill('拔销，a<b，压把')
  await tap('保存')
  await slide.getByRole('paragraph').getByText('拔销，a<b，压把').waitFor()
  await goTo(17)
  await see(/^某商场地上4层/)
  // Both buttons must fold the open material again. The wait at the end of each round proves it,
  // as the 展开材料 button is back only when the material is folded.
  for (const button of ['下一题', '查看答案']) {
    await tap('展开材料')
    await tap(button)
    await page.getByRole('button', { name: '展开材料' }).waitFor()
  }

  await handIn()
  await tap('交卷')
  await at(report)
  // 4 for the single choice, 2 for the multiple one, 4 for the blanks, and 7 that the learner
  // gives.
  await see('17/100')
  await see('15未做')
  await tap('全部解析')
  await goTo(15)
  await see(/你的分数：\s*7/)
  expect(await page.getByRole('button', { name: '保存' }).count()).toBe(0)
  await tap('返回')
  await at(report)
  await tap('错题解析')
  await at(examBegin)
  // Only the A类火灾 choice counts as wrong. The partly right question 7 and the questions left open
  // are not in this list.
  await slide.getByText('1/1').waitFor()
  // force skips Playwright's own checks, so the tap is made even on a disabled choice. The old
  // answer has to stay checked.
  await option('B类火灾').tap({ force: true })
  expect(await slide.getByRole('radio', { checked: true }).innerText()).toContain('A类火灾')
  await tap('返回')
  await at(report)
  await tap(page.locator('footer').getByRole('button', { name: '返回' }))
  await at(examInfo)
  await see(/^17\s*分$/)
})

journey(
  'A learner continues an unfinished paper, and a touched blank keeps its answer',
  async (help) => {
    const { open, tap, see, at, signedIn, school } = help
    const { slide, isAt, goTo, openCard } = answering(help)
    await signedIn()
    await open(freshPaper)
    await tap('练习模式')
    await goTo(14)
    // It is in a table that was made for paper, and there is nothing to scroll.
    const { x, width } = (await slide.getByLabel('第2空').boundingBox())!
    expect(x + width).toBeLessThan(390)
    await slide.getByLabel('第2空').fill('11')
    await tap('返回')
    await at(examInfo)

    await tap('练习模式')
    await see('是否继续上次练习考试')
    await tap('是')
    await isAt(14)
    await slide.getByLabel('第1空').tap()
    await openCard()
    await see('做错（1）')
    // The blanks are joined by a comma, so an empty first blank and 11 give ',11'. One entry in
    // the list means that touching the first blank sent no further answer.
    expect(await sentTo(school, 'paper/addAnswerLog')).toMatchObject([{ answerContent: ',11' }])

    await tap('第14题，做错')
    expect(await slide.getByLabel('第2空').inputValue()).toBe('11')
    await slide.getByLabel('第1空').fill('119')
    await openCard()
    await see('做对（1）')
  },
)

journey(
  'A table that is wider than the phone is scrolled, then the question turned',
  async (help) => {
    const { page, open, tap, signedIn } = help
    const { slide, isAt, goTo } = answering(help)
    await signedIn()
    await open(freshPaper)
    await tap('练习模式')
    await goTo(16)
    const table = slide.locator('.table-scroller')
    // The width still hidden on the right: a table 600 wide in a box of 350, scrolled by 100,
    // leaves 150. It falls to 0 at the end, where the same swipe turns the question.
    const hidden = () => table.evaluate((own) => own.scrollWidth - own.clientWidth - own.scrollLeft)
    const atFirst = await hidden()
    await swipeOn(page, table)
    await expect.poll(hidden).toBeLessThan(atFirst)
    await isAt(16)
    await table.evaluate((own) => own.scrollTo(own.scrollWidth, 0))
    await swipeOn(page, table)
    await isAt(17)
  },
)

journey('Settings lead on and explain; a question is starred and reported', async (help) => {
  const { page, open, tap, see, fill, signedIn, school } = help
  const { slide, choose, isAt } = answering(help)
  await signedIn('liangxiao')
  await open(`${examInfo}?type=0&id=2101504`)
  await tap('练习模式')
  await tap('设置')
  await tap(page.getByRole('switch', { name: '自动跳转到下一题' }))
  await tap(page.getByRole('switch', { name: '自动显示答案解析' }))
  await tap('大')
  await tap('关闭')
  await choose('28')
  // No swipe is made: with the switch on, the right choice itself leads on, while the wrong 10g
  // stays in view and shows its verdict.
  await isAt(2)
  await choose('10g')
  await slide.getByText('回答错误').waitFor()
  expect(await slide.evaluate((own) => parseFloat(getComputedStyle(own).fontSize))).toBeCloseTo(
    20.8,
  )

  await tap(slide.getByLabel('收藏'))
  await see('收藏成功')
  await tap(slide.getByLabel('纠错'))
  await tap('答案有误')
  await fill('请输入内容，不超过300个字', '应为六克')
  await tap('提交')
  await see('纠错内容必须大于5个字')
  // Four characters were refused; these five are enough.
  await fill('请输入内容，不超过300个字', '应为六克吧')
  await tap('提交')
  await see('提交成功')
  expect(await sentTo(school, 'user/addExamError')).toMatchObject([
    { infoId: 210111102, errorType: 2 },
  ])

  // The wrong answer is in the error book with its star, and leaves it after a right one.
  await open(`${examBegin}?examType=error&subjectId=null`)
  await slide.getByRole('button', { name: '收藏', pressed: true }).waitFor()
  await choose('5g')
  await expect.poll(() => school.requests('/api-pro/exam/user/delErrorQuestion')).toHaveLength(1)
  await open(`${examBegin}?examType=error`)
  await see('无题目')
})

journey('From the papers of a course to a report, and back', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  const { choose, handIn } = answering(help)
  await signedIn()
  await open(`${playPage}?id=11101&canplay=1`)
  await tap('试卷')
  await tap('《基础知识》随堂测验')
  await tap('模拟考试')
  await choose('不应小于0.3m')
  await handIn()
  // The countdown may have passed into its first minute by now, so both values are right.
  await see(/^还剩(29|30)分钟$/)
  await tap('交卷')
  await at(report)
  expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([
    { courseId: '11101', errorNum: 1 },
  ])
  await tap(page.locator('footer').getByRole('button', { name: '返回' }))
  await at(examInfo)
  await tap('返回')
  await at(playPage)
})

journey('The report list has a card for each subject, with what was practised', async (help) => {
  const { page, open, signedIn } = help
  await signedIn()
  await open('/packages/exam/reportList/reportList')
  const cards = page.getByRole('article')
  // Waiting for one card's figures first makes the counts below meaningful, since count() does not
  // wait for the list.
  await cards.getByText('20/240').waitFor()
  expect(await cards.count()).toBe(8)
  expect(await page.getByText('申请学时证明').count()).toBe(0)
})

journey('After a reload the arrow still leads from the questions to their paper', async (help) => {
  const { page, open, tap, at, signedIn } = help
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await answering(help).isAt(1)
  await page.reload()
  await answering(help).isAt(1)
  await tap('返回')
  await at(examInfo)
})
