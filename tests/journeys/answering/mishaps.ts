/*
 * Breaks the traffic between phone and school at chosen moments and checks that a start, a finish
 * or a favourite still takes effect once. The pattern is to order a failure for a path, act on the
 * page, then compare the screen with the requests that the school received. An order with times: 1
 * is used up by one request, while one without it stays until school.reset(), which also empties
 * the record of requests. Counts taken after a reset therefore cover only what follows it.
 */
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey, type Help } from '../../browser/journey'
import { mishaps } from '../../browser/mishaps'
import {
  answering,
  examBegin,
  examInfo,
  freshPaper,
  report,
  sentTo,
} from '../../browser/steps/answering'
import { bankTab, buttonOf } from '../../browser/steps/bank'
import { loginPage, signIn } from '../../browser/steps/signIn'

const paper = '/api-pro/exam/paper'
const result = '/packages/exam/examRankingInfo/examRankingInfo'
const chapters = '/packages/exam/chapter/chapter?curSubjectId=1103&curSubjectName=设施保养'

/**
 * Continuing an attempt sends its id along, so a request without an id is one that asks for a new
 * attempt.
 */
const starts = async ({ school }: Help) =>
  (await sentTo(school, 'paper/startAnswer')).filter(({ id }) => !id)

const trials = [
  'a broken line',
  'a gateway’s page',
  'a hotel’s page',
  'a reload before the service has acted',
] as const
for (const mishap of trials)
  journey(`A timed exam is started once and handed in once, through ${mishap}`, async (help) => {
    const { page, open, tap, see, at, signedIn, school } = help
    const { slide, handIn } = answering(help)
    page.context().setDefaultTimeout(20_000)
    await signedIn()
    await open(bankTab)
    await tap(buttonOf(page, '阶段测评', '去考试'))
    await mishaps[mishap](help, `${paper}/startAnswer`, () => tap('开始考试'))
    if (!mishap.startsWith('a reload')) await see(/网络异常|服务器内部错误/)
    await tap('开始考试')
    await slide.getByRole('radio').first().tap()
    await handIn()
    await mishaps[mishap](help, `${paper}/paperSubmit`, () => tap('交卷'))
    await at(result)
    // The second tap on 开始考试 must not have asked for another new attempt. 交卷 is not tapped again
    // after its mishap, so from there the page has to reach the result by itself.
    expect(await starts(help)).toHaveLength(1)
    expect(await sentTo(school, 'paper/paperSubmit')).toHaveLength(1)
  })

journey('A learner who leaves during the search for a lost start starts nothing', async (help) => {
  const { page, open, tap, see, at, school } = help
  await help.signedIn()
  await open('/packages/exam/history/history?type=3')
  await tap(/《基础知识》真题及解析（A卷）$/)
  await school.order({ path: `${paper}/startAnswer`, status: 504, times: 1 })
  await tap('模拟考试')
  await see(/网络异常|服务器内部错误/)
  const letThrough = await hold(page, /getExamHis/)
  await tap('模拟考试')
  await see('正在确认上次是否已开始')
  await page.goBack()
  await at('/packages/exam/history/history')
  await letThrough()
  // The one start is the first tap's, which got the 504. The second tap was still waiting for
  // getExamHis when the page was left, and releasing that answer afterwards must not add a start.
  expect(await starts(help)).toHaveLength(1)
})

journey('After an unconfirmed finish, the back arrow saves nothing', async (help) => {
  const { open, tap, see, at, signedIn, school } = help
  const { choose, handIn } = answering(help)
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await choose('不应小于0.5m')
  // The school takes the finish but its answer is lost, and the report that could confirm it fails
  // too. Both orders are needed, since a readable report would settle the doubt before the message
  // appears.
  await school.order({ path: `${paper}/paperSubmit`, lose: 'gateway', times: 1 })
  await school.order({ path: `${paper}/getReport`, status: 504, times: 1 })
  await handIn()
  await tap('交卷')
  await see('交卷结果尚未确认，请勿重复操作')
  await tap('返回')
  await at(report)
  await see('4/100')
  // toMatchObject on an array also compares the length, so a second submission by the arrow would
  // fail here.
  expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([{ isEnd: 1 }])
})

journey('A finish stays in doubt while its member is signed out', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await answering(help).choose('不应小于0.5m')
  await school.order({ path: `${paper}/paperSubmit`, lose: 'gateway', times: 1 })
  // The report answers 401 and the token request is turned down as well, so the sign-in cannot be
  // renewed and the page goes to the login.
  await school.order({ path: `${paper}/getReport`, status: 401, times: 1 })
  await school.order({ path: '/auth/oauth/token', body: { code: 401 }, times: 1 })
  await answering(help).handIn()
  await tap('交卷')
  await at(loginPage)
  await page.goBack()
  await see('交卷结果尚未确认，请勿重复操作')
  // Otherwise the paper's page might ask for the sign-in before the learner does.
  await school.order({ path: `${paper}/getPaperInfo`, status: 504 })
  await tap('返回')
  await at(examInfo)

  await open(loginPage)
  await signIn(help)
  await see('首页')
  // Anything still pending goes out at the start.
  await open(bankTab)
  // Waiting for a quiet network gives a repeated finish the time to arrive, so that the count
  // below would include it.
  await page.waitForLoadState('networkidle')
  expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([{ isEnd: 1 }])
})

/** During a timed exam, the school ends the sign-in at the first answer. */
async function loseSignIn(help: Help) {
  const { page, open, tap, at, signedIn, school } = help
  await signedIn()
  await open(bankTab)
  await tap(buttonOf(page, '阶段测评', '去考试'))
  await tap('开始考试')
  await answering(help).isAt(1)
  await school.order({ path: `${paper}/addAnswerLog`, status: 401 })
  await school.order({ path: '/auth/oauth/token', body: { code: 401 }, times: 1 })
  await answering(help).slide.getByRole('radio').first().tap()
  await at(loginPage)
  // Callers count requests from here on: the refused tries before it are forgotten.
  await school.reset()
}

journey('An exam that ends while its member is signed out is handed in later', async (help) => {
  const { page, see, at, school } = help
  const { slide, handIn } = answering(help)
  await loseSignIn(help)
  await page.goBack()
  await at(examBegin)
  await slide.getByRole('radio').last().tap()
  await comeBack(page, 0.6)
  await see('考试已结束，重新登录后会自动交卷')
  await handIn()
  await signIn(help)
  await at(result)
  expect(await sentTo(school, 'paper/addAnswerLog')).toHaveLength(1)
  expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([{ isEnd: 1, timingId: 1101 }])
})

journey('The next member neither sees nor sends the previous one’s exam', async (help) => {
  const { page, at, school } = help
  await loseSignIn(help)
  await signIn(help, 'xinren')
  await at(bankTab)
  // The old exam's page has to leave the document, not just be covered. data-page holds the path
  // without its leading slash, hence the slice.
  await page.locator(`[data-page="${examBegin.slice(1)}"]`).waitFor({ state: 'detached' })
  expect(await sentTo(school, 'paper/addAnswerLog')).toEqual([])
})

journey('The late report of one exam does not change the rules of the next', async (help) => {
  const { page, open, tap, at, signedIn, school } = help
  await signedIn()
  await open(bankTab)
  const letThrough = await hold(page, /getReport/, { times: 1 })
  // The wait for the request is set up before the tap, as it would miss one that went out earlier.
  // Going back then happens with the report under way.
  await Promise.all([page.waitForRequest(/getReport/), tap(buttonOf(page, '月度考试', '重考'))])
  await page.goBack()
  await tap(buttonOf(page, '阶段测评', '去考试'))
  await at(examInfo)
  await letThrough()
  await tap('开始考试')
  await answering(help).handIn()
  await tap('交卷')
  await at(result)
  expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([{ timingId: 1101 }])
})

journey('A finished exam is not offered while its list is slow', async (help) => {
  const { page, open, tap, at, signedIn, school } = help
  await signedIn('kaosheng')
  await open(bankTab)
  await tap(buttonOf(page, '周测', '去考试'))
  await tap('开始考试')
  await answering(help).handIn()
  await school.order({ path: '/api-pro/exam/timing/byType', delay: 5000 })
  await tap('交卷')
  await at(result)
  await page.goBack()
  await at(bankTab)
  // count() reads the page once without retrying, while the list may still be held up by its five
  // seconds, so an outdated row would be caught.
  expect(await buttonOf(page, '周测', '去考试').count()).toBe(0)
})

journey('A chapter’s progress says that it lacks an answer, and follows it', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  const notice = '还有答题记录未提交，进度将在提交后更新'
  await signedIn()
  await open(chapters)
  await tap(/^第一章/)
  await tap(/^第一节/)
  await tap(buttonOf(page, '基本概念：识记要点', '做题'))
  await school.order({ path: `${paper}/addAnswerLog`, status: 502 })
  await answering(help).choose('探测器至墙壁、梁边')
  await tap('返回')
  await see(notice)
  await school.reset()
  await comeBack(page)
  await see('正确率1.67%')
  await gone(notice)
})

journey('A favourite without an answer is looked up, not undone', async (help) => {
  const { open, tap, see, signedIn, school } = help
  const star = '/api-pro/exam/user/starQuestion'
  const question = `${paper}/getQuestionInfoById`
  const { slide } = answering(help)
  const isStarred = (pressed: boolean) =>
    slide.getByRole('button', { name: '收藏', pressed }).waitFor()
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await isStarred(false)
  await school.order({ path: star, lose: 'gateway', times: 1 })
  await tap(slide.getByLabel('收藏'))
  await isStarred(true)

  await school.order({ path: star, lose: 'gateway', times: 1 })
  await school.order({ path: question, body: { code: 500, msg: '服务繁忙' }, times: 1 })
  await tap(slide.getByLabel('收藏'))
  await see('服务繁忙')
  await isStarred(true)
  await tap(slide.getByLabel('收藏'))
  await isStarred(false)
  // Three taps make two requests. The second one took effect although its answer was lost and the
  // lookup failed, so the star stayed pressed; the third tap finds it already removed and sends
  // nothing more to the star path.
  expect(await school.requests(star)).toHaveLength(2)
})
