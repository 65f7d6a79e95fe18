/*
 * Puts learners through failures while they answer: no network, a killed app, refused or broken
 * answers, slow starts and questions that cannot be shown. The rule behind the journeys is that an
 * answer is kept until the service has it, and that the learner is told when something did not
 * work. Failures are ordered just before the step they should hit, and a count of uses decides
 * whether a retry succeeds. `sentTo` then shows what the service finally received, which the
 * screen alone would not prove.
 */
import {
  answering,
  examBegin,
  examInfo,
  freshPaper,
  report,
  sentTo,
} from '../../browser/steps/answering'
import { hold, nextAnswer } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { bankTab, buttonOf } from '../../browser/steps/bank'

const lostNetwork = /ERR_INTERNET_DISCONNECTED/

journey('A paper that is answered and left without a network loses nothing', async (help) => {
  const { page, open, tap, see, at, signedIn, school, expectError } = help
  const { choose, isAt, handIn } = answering(help)
  expectError(lostNetwork)
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  // The second question must be loaded before the network goes, even though it is not yet in view.
  // Without it there would be nothing to answer offline.
  await page.getByText('A类火灾').waitFor({ state: 'attached' })
  await page.context().setOffline(true)
  await choose('不应小于0.5m')
  await tap('下一题')
  await choose('B类火灾')
  await handIn()
  await tap('交卷')
  await see('答案还未提交，请检查网络后重试')
  // The failed submit leaves the learner in the paper, at the question they had reached.
  await isAt(2)
  await tap('返回')
  await at(examInfo)

  await page.context().setOffline(false)
  // Once the network is back, the app sends what it kept. Two right answers at 4 points give 8,
  // and `isEnd: 0` marks a paper that was left and not handed in.
  await expect
    .poll(() => sentTo(school, 'paper/paperSubmit'))
    .toMatchObject([{ isEnd: 0, userScore: 8 }])
  expect(await sentTo(school, 'paper/addAnswerLog')).toHaveLength(2)
})

journey('Half-typed text survives a killed app', async (help) => {
  const { page, open, tap, signedIn, school } = help
  const { slide, goTo, isAt } = answering(help)
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await goTo(15)
  await slide.getByPlaceholder('开始答题…').fill('先拔保险销')
  const address = page.url()
  // The storage works in order: once it answers this, the app's earlier writes are on the disk.
  await page.evaluate(
    () =>
      new Promise((resolve) =>
        indexedDB.open('learner').addEventListener('success', ({ target }) => {
          const storage = (target as IDBOpenDBRequest).result.transaction('storage')
          storage
            .objectStore('storage')
            .count()
            .addEventListener('success', () => resolve(0))
        }),
      ),
  )
  // A killed app gets no event before its end.
  await page.evaluate(() => {
    // The listeners sit on the window and take part in the capture phase, so they stop an event on
    // its way to the document before the app's handlers there see it.
    for (const name of ['visibilitychange', 'pagehide', 'blur'])
      addEventListener(name, (event) => event.stopImmediatePropagation(), true)
  })
  // Nothing has reached the service so far, so the text found after reopening can come only from
  // the phone's own storage.
  expect(await sentTo(school, 'paper/addAnswerLog')).toEqual([])

  await page.goto(address)
  await isAt(15)
  expect(await slide.getByPlaceholder('开始答题…').inputValue()).toBe('先拔保险销')
  expect(await sentTo(school, 'paper/addAnswerLog')).toHaveLength(1)
})

journey('A submit that does not arrive is reported, and succeeds at the next try', async (help) => {
  const { open, tap, see, at, signedIn, school } = help
  const { choose, handIn } = answering(help)
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await choose('不应小于0.5m')
  // The 502 is used up by the first submit. The second one goes through without the question being
  // answered again.
  await school.order({ path: '/api-pro/exam/paper/paperSubmit', status: 502, times: 1 })
  await handIn()
  await tap('交卷')
  await see(/网络异常|服务器内部错误/)
  await handIn()
  await tap('交卷')
  await at(report)
  await see('4/100')
})

journey('Content that fails to load can be retried, and a wrong id leads back', async (help) => {
  const { open, tap, see, at, signedIn, school } = help
  const { slide } = answering(help)
  const path = '/api-pro/exam/paper/getQuestionInfoById'
  const picture = '/demo/pictures/avatar.svg'
  const titleContent = `<p>图中是<img src="${picture}?seed=7" alt="插图"></p>`
  await signedIn()
  await open(freshPaper)
  // The two refusals are used first, and the question with the picture follows for the later
  // loads, including the retry.
  await school.order({ path, body: { code: 500, msg: '题库繁忙' }, times: 2 })
  await school.order({ path, body: { code: 200, data: { id: 1, questionType: 1, titleContent } } })
  // The picture is named by its path, while the question asks for it with `?seed=7`. It fails
  // once, so the tap on the message can bring it.
  await school.order({ path: picture, status: 404, times: 1 })
  await tap('练习模式')
  await tap(slide.getByText('重新加载'))
  await tap(slide.getByText('图片加载失败，点击重试'))
  // A picture that has not loaded has a width of 0, so a larger value proves that the retry
  // worked.
  await expect
    .poll(() => slide.getByAltText('插图').evaluate((own: HTMLImageElement) => own.naturalWidth))
    .toBeGreaterThan(0)

  await open(`${examBegin}?examType=timingExam&paperKnowId=9&answerId=1&examTime=60`)
  await see('试卷不存在')
  await tap('返回')
  await at('/views/homes/home/home')
})

journey('A refused save keeps the paper open, and gives the reason at every try', async (help) => {
  const { open, tap, see, gone, at, signedIn, school } = help
  const body = { code: 500, msg: '暂时不能保存' }
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await answering(help).isAt(1)
  // The refusal has no limit of uses, so both attempts to leave meet it.
  await school.order({ path: '/api-pro/exam/paper/paperSubmit', body })
  await tap('返回')
  await see(body.msg)
  // The first message has to be gone, or the next check would find the old one and prove nothing
  // about the second try.
  await gone(body.msg)
  await tap('返回')
  await see(body.msg)
  await at(examBegin)
})

journey('A start that answers after the learner has left opens nothing', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  const letThrough = await hold(page, /paper\/startAnswer/)
  await signedIn()
  await open()
  await tap('题库')
  await tap(page.getByRole('button', { name: '去考试', exact: true }).first())
  // The wait is set up together with the tap, so the request is certainly on its way before the
  // learner goes back.
  await Promise.all([page.waitForRequest(/paper\/startAnswer/), tap('开始考试')])
  await page.goBack()
  await at('/views/exam/home/home')
  // The page that asked for the start has been removed by now, so the late answer reaches a
  // learner who is elsewhere.
  await page.getByText('试卷详情').waitFor({ state: 'detached' })
  await letThrough()
  await see('考试已开始，请尽快进入考试')
  await at('/views/exam/home/home')
})

journey('A learner who leaves a slow start and comes back gets its attempt', async (help) => {
  const { page, open, tap, at, signedIn } = help
  // A helper because the learner starts the same exam twice, once before leaving and once after
  // coming back.
  const begin = async () => {
    await tap(buttonOf(page, '阶段测评', '去考试'))
    // The page first asks for the learner's present state.
    await Promise.all([nextAnswer(page, /timing\/byType/), tap('开始考试')])
  }
  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  await signedIn()
  await open(bankTab)
  const letThrough = await hold(page, /paper\/startAnswer/)
  await Promise.all([page.waitForRequest(/paper\/startAnswer/), begin()])
  await page.goBack()
  await at(bankTab)
  await begin()
  // The second start has to join the request that is still open. Another one could create a second
  // attempt.
  expect(asked.filter((address) => address.includes('startAnswer'))).toHaveLength(1)
  await letThrough()
  await answering(help).isAt(1)
  // The notice is meant for a learner who stayed away. This one has come back and gets the paper
  // itself.
  expect(await page.getByText('请尽快进入考试').count()).toBe(0)
})

journey(
  'One answer that breaks the service does not keep an exam from being handed in',
  async (help) => {
    const { open, tap, see, at, signedIn, school, expectError } = help
    const { slide, goTo, handIn } = answering(help)
    expectError(/Failed to load resource.*addAnswerLog/)
    await signedIn('kaosheng')
    await open('/views/exam/home/home')
    await tap(buttonOf(help.page, '闭卷统考', '去考试'))
    await tap('开始考试')
    // Both questions are answered, and the service fails at the second. The first answer and the
    // submit have to go through regardless.
    for (const number of [1, 2]) {
      await goTo(number)
      await slide.getByRole('radio').first().tap()
    }
    await handIn()
    await tap('交卷')
    await see('试卷已提交，但第2题的答案未能提交，未计入成绩')
    await tap('知道了')
    await at('/packages/exam/examRankingInfo/examRankingInfo')
    // `isEnd: 1` marks the exam as handed in, and the single entry shows that it was sent once.
    expect(await sentTo(school, 'paper/paperSubmit')).toMatchObject([{ isEnd: 1 }])
  },
)

journey('The next tap repeats a refused choice', async (help) => {
  const { open, tap, see, signedIn, school } = help
  const { slide, choose, goTo } = answering(help)
  const body = { code: 500, msg: '系统繁忙' }
  const chosen = () => slide.getByRole('checkbox', { checked: true }).count()
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await goTo(7)
  await tap('多选题需要点击【查看答案】才能判断对错')
  await tap('多选题需要手动点击到下一题')
  // One refusal, so the same tap succeeds when it is repeated.
  await school.order({ path: '/api-pro/exam/paper/addAnswerLog', body, times: 1 })
  await choose('可燃物')
  await see(body.msg)
  // The refused letter has to be cleared again. If it stayed marked, the next tap would remove it
  // instead of choosing it.
  await expect.poll(chosen).toBe(0)
  await choose('可燃物')
  await expect.poll(chosen).toBe(1)
})

journey('A question that cannot be drawn leaves the others to be answered', async (help) => {
  const { open, tap, see, signedIn, school, expectError } = help
  const { choose } = answering(help)
  // An empty entry among the choices makes this question impossible to draw.
  const data = { id: 1, questionType: 1, titleContent: '题干', questionItemObjects: [null] }
  expectError(/could not be drawn/)
  await signedIn()
  await open(freshPaper)
  const path = '/api-pro/exam/paper/getQuestionInfoById'
  // The order is spent on the first question, so the next one arrives intact and can be answered.
  await school.order({ path, body: { code: 200, data }, times: 1 })
  await tap('练习模式')
  await see('题目无法显示')
  await tap('下一题')
  await choose('A类火灾')
})
