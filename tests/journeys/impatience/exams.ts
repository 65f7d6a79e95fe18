/*
 * Double taps around papers and practices, followed by two journeys about taps that hit something
 * other than what the learner saw. The table checks that opening a card, a practice or an exam
 * does nothing further, and that handing in or sending happens once. The two journeys stop the
 * page's clock, so that a tap can be placed at a chosen moment while a question turns or a picture
 * arrives.
 */
import {
  answering,
  examBegin,
  examInfo,
  freshPaper,
  report,
  sentTo,
} from '../../browser/steps/answering'
import { bankTab, buttonOf } from '../../browser/steps/bank'
import { hold } from '../../browser/hold'
import { doubleTaps } from '../../browser/doubleTaps'
import { expect, journey, type Help } from '../../browser/journey'

const paper = '/api-pro/exam/paper'

/**
 * Returns only when the button for the card is there, which the entries below rely on for their
 * next tap.
 */
async function practise({ page, tap }: Help) {
  const card = page.getByRole('button', { name: '答题卡' })
  await tap('练习模式')
  await card.waitFor()
}

doubleTaps({
  'for the card of a practice does not hand it in': {
    on: freshPaper,
    prepare: practise,
    button: ({ page }) => page.getByRole('button', { name: '答题卡' }),
    brings: '交卷并查看结果',
    deed: `${paper}/paperSubmit`,
  },
  'on an unfinished practice hands it in only when asked': {
    on: freshPaper,
    // The card is already open when the double tap comes. Its first tap may bring up the question,
    // and the second must not answer it.
    prepare: async (help) => {
      await practise(help)
      await help.tap(help.page.getByRole('button', { name: '答题卡' }))
    },
    button: '交卷并查看结果',
    brings: /是否交卷/,
    deed: `${paper}/paperSubmit`,
  },
  'into a practice answers nothing': {
    on: freshPaper,
    button: '练习模式',
    opens: examBegin,
    deed: `${paper}/addAnswerLog`,
  },
  'on a note sends it once': {
    on: '/packages/exam/note/note?questionId=110111101&grade=5',
    prepare: async ({ tap, fill }) => {
      await tap('我来解析')
      await fill('请输入内容，不超过300个字', '先排除两项')
    },
    button: '提交',
    brings: '林小满',
    deed: '/consume2/exam/addComment',
    times: 1,
  },
  'on a finished paper hands it in once': {
    on: freshPaper,
    // After handIn the button tapped twice is the one that confirms, so here one submission is
    // right.
    prepare: async (help) => {
      await practise(help)
      await answering(help).handIn()
    },
    button: '交卷',
    opens: report,
    deed: `${paper}/paperSubmit`,
    times: 1,
  },
  'to a timed exam does not begin it': {
    on: bankTab,
    account: 'kaosheng',
    // Scrolls to where the next page has its own button.
    prepare: ({ page }) =>
      buttonOf(page, '阶段测评', '去考试').evaluate((button) =>
        button.closest('.scroller')!.scrollBy(0, button.getBoundingClientRect().top - 350),
      ),
    // The step above scrolls by the button's top less 350: a button at 900 px moves up by 550 and
    // comes to lie 350 px below the top of the viewport, if the list can scroll that far.
    button: ({ page }) => buttonOf(page, '阶段测评', '去考试'),
    opens: examInfo,
    deed: `${paper}/startAnswer`,
  },
})

journey('An answer corrected as the page turns does not answer the next question', async (help) => {
  const { page, open, tap, signedIn, school } = help
  const { slide, isAt } = answering(help)
  // The clock is installed before the page opens, so that the timers of the page are under its
  // control from the start.
  await page.clock.install()
  await signedIn('xiaoman', { isAuto: true })
  await open(freshPaper)
  await tap('练习模式')
  await isAt(1)
  // Measured on question 1 and used as a bare spot afterwards, so later taps hit whatever lies
  // there by then.
  const { x, y } = (await slide.getByRole('radio').last().boundingBox())!
  // From here on time passes for the page only through runFor.
  await page.clock.pauseAt(Date.now() + 5000)
  await slide.getByRole('radio').first().tap()
  await page.clock.runFor(300)
  await isAt(2)
  // Aimed at the last option of question 1, but question 2 has just taken its place. The tap must
  // not count for either.
  await page.touchscreen.tap(x + 5, y + 5)
  await page.clock.runFor(1000)
  await isAt(2)
  // Only the answer to question 1 has been sent, and it is still A.
  expect(await sentTo(school, 'paper/addAnswerLog')).toMatchObject([{ answerContent: 'A' }])
  // The learner can see the question now, so the same tap counts for it, however soon it comes.
  await page.touchscreen.tap(x + 5, y + 5)
  await page.clock.runFor(300)
  await isAt(3)
  // Two answers in one second.
  await page.clock.runFor(200)
  // This comes 500 ms after the previous answer: 300 for the turn and 200 more.
  await page.touchscreen.tap(x + 5, y + 5)
  await page.clock.runFor(300)
  await isAt(4)
})

journey('A late picture that moves the options answers nothing', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  const { slide, isAt } = answering(help)
  const picture = '/demo/pictures/avatar.svg'
  const data = {
    id: 110111101,
    questionType: 1,
    titleContent: `<p>图中是</p><img src="${picture}?seed=7" width="120" height="120">`,
    questionItemObjects: [...'ABCD'].map((prefix) => ({ prefix, content: `选项${prefix}` })),
    correct: 'B',
  }
  await page.clock.install()
  await signedIn()
  await open(freshPaper)
  const path = '/api-pro/exam/paper/getQuestionInfoById'
  await school.order({ path, body: { code: 200, data }, times: 1 })
  // Held before the practice begins, as the picture is requested along with the first question.
  const letThrough = await hold(page, picture)
  await tap('练习模式')
  await isAt(1)
  await see('选项C')
  await page.clock.pauseAt(Date.now() + 5000)
  // Not awaited here, because the tap has to come while the clock still stands at the moment of
  // the picture's arrival. The promise is awaited once the clock has run on.
  const hasHeard = letThrough()
  // A natural width above 0 means that the browser has the picture, and not just the space for it.
  const width = () => slide.locator('img').evaluate((own: HTMLImageElement) => own.naturalWidth)
  await expect.poll(width).toBeGreaterThan(0)
  await slide.getByRole('radio').first().tap()
  await page.clock.runFor(1000)
  await hasHeard
  // The early tap was dropped. The same tap, one second of page time later, has to count.
  expect(await slide.getByRole('radio', { checked: true }).count()).toBe(0)
  await slide.getByRole('radio').first().tap()
  await slide.getByRole('radio', { checked: true }).waitFor()
})
