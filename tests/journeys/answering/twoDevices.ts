/*
 * Lets one member work on the same paper on a phone and a tablet, and checks that the answers from
 * both count and that it is handed in no more than once. The phone learns of the tablet's work
 * when comeBack makes it fetch the answer card.
 */
import { comeBack } from '../../browser/comeBack'
import { nextAnswer } from '../../browser/hold'
import { expect, journey, type Device } from '../../browser/journey'
import { answering, freshPaper, report, sentTo } from '../../browser/steps/answering'
import { bankTab, buttonOf } from '../../browser/steps/bank'

const result = '/packages/exam/examRankingInfo/examRankingInfo'

/**
 * The wait for the answer card starts before the return, so its answer cannot slip by. Steps after
 * this one can rely on the phone having been sent the tablet's state.
 */
const lookAgain = ({ page }: Device) =>
  Promise.all([nextAnswer(page, /paper\/answerCard/), comeBack(page)])

journey('The phone does not end an exam that continues on a tablet', async (help) => {
  const { at, see, signedIn, school, anotherDevice } = help
  const answerFirst = async (device: Device, number: number) => {
    const { slide, goTo } = answering(device)
    await goTo(number)
    await device.tap(slide.getByRole('radio').first())
    await slide.getByRole('radio', { checked: true }).waitFor()
  }
  const begin = async (device: Device) => {
    await device.open(bankTab)
    await device.tap(buttonOf(device.page, '阶段测评', '去考试'))
    await device.tap('开始考试')
  }
  await signedIn('kaosheng')
  await begin(help)
  await answerFirst(help, 1)

  const tablet = await anotherDevice()
  await tablet.signedIn('kaosheng')
  await begin(tablet)
  for (const number of [2, 3, 4]) await answerFirst(tablet, number)

  // The exam may be left twice.
  for (let look = 0; look < 3; look++) await lookAgain(help)
  await answering(help).openCard()
  // One answer from the phone and three from the tablet leave 16 open, so the card counts the work
  // of both devices.
  await see('未做（16）')
  // The three returns would end an exam that is open on one device only; here the tablet's answers
  // show that it goes on.
  expect(await sentTo(school, 'paper/paperSubmit')).toEqual([])

  await answering(tablet).handIn()
  await tablet.tap('交卷')
  await tablet.at(result)
  await comeBack(help.page)
  await at(result)
  expect(await sentTo(school, 'paper/paperSubmit')).toHaveLength(1)
})

journey('A practice is handed in with the answers from both devices', async (help) => {
  const { open, tap, at, see, signedIn, anotherDevice } = help
  const { slide, choose, goTo, handIn } = answering(help)
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await choose('不应小于0.5m')
  await goTo(14)

  const tablet = await anotherDevice()
  const onTablet = answering(tablet)
  await tablet.signedIn()
  await tablet.open(freshPaper)
  await tablet.tap('练习模式')
  await tablet.tap('是')
  await onTablet.goTo(14)
  await onTablet.slide.getByLabel('第1空').fill('119')
  await onTablet.slide.getByLabel('第2空').fill('11')
  await onTablet.goTo(2)

  await lookAgain(help)
  // inputValue() reads once, and the blank may be filled a little after the answer card arrives,
  // hence the poll.
  await expect.poll(() => slide.getByLabel('第2空').inputValue()).toBe('11')
  // Given after the phone's last look, this answer still has to be part of the score below.
  await onTablet.choose('B类火灾')
  await onTablet.slide.getByRole('radio', { checked: true }).waitFor()
  await handIn()
  await tap('交卷')
  await at(report)
  // 4 for each of two choices, 4 for the blanks.
  await see('12/100')
})

journey('A paper that was handed in on the tablet takes the phone to its result', async (help) => {
  const { page, open, tap, at, signedIn, anotherDevice, school } = help
  const { slide, choose } = answering(help)
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await choose('不应小于0.5m')
  await slide.getByRole('radio', { checked: true }).waitFor()

  const tablet = await anotherDevice()
  await tablet.signedIn()
  await tablet.open(freshPaper)
  await tablet.tap('练习模式')
  await tablet.tap('是')
  await answering(tablet).handIn()
  await tablet.tap('交卷')
  await tablet.at(report)

  await lookAgain(help)
  await answering(help).goTo(2)
  await tap(slide.getByRole('radio').first())
  await at(report)
  expect(page.url()).toContain('examType=test')
  // The one finish is the tablet's; the phone's late answer leads to the report without handing in
  // again.
  expect(await sentTo(school, 'paper/paperSubmit')).toHaveLength(1)
})
