/*
 * Checks the dialogs that cover a live class: roll calls, quizzes, a kick-out and a question about
 * downloads. Events are fed to the room with `emit` or through `window.demoLive`, the dialogs are
 * answered by taps, and `callsOf` then tells which answers reached the live service. Those calls
 * add up during a journey, so an expected list or length includes the earlier ones. Several
 * journeys raise two questions at once to check which comes first and that the other is kept.
 */
import { comeBack, goAway } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { fileOf, openChooser } from '../../browser/steps/downloads'
import { playPage } from '../../browser/steps/lesson'
import { callsOf, chapters, emit, enterClass, tapChapter } from '../../browser/steps/liveClass'

journey('Back in full screen leaves a punch-in and a kick-out standing', async (help) => {
  const { page, see, tap, at } = help
  const fullScreen = page.locator('body > .player-stage')
  // Full screen has to be reached before the event, so that going back has something to close
  // beneath the dialog. The step back may only remove the stage. If it closed the dialog as well,
  // the last tap would find no button.
  async function backWith(event: string, told: unknown, text: string) {
    await emit(page, 'on_switch_video_doc', { layout_video_main: true })
    await fullScreen.waitFor()
    await emit(page, event, told)
    await see(text)
    await page.evaluate(() => history.back())
    await fullScreen.waitFor({ state: 'detached' })
    await tap('确定')
  }
  await enterClass(help, chapters.video)
  await backWith('start_punch', { punchId: 'k1' }, '开始打卡')
  await expect.poll(() => callsOf(page, 'commitPunch')).toEqual([{ punchId: 'k1' }])
  await backWith('kick_out', undefined, '你被踢出了直播间')
  await at(playPage)
})

journey('The room speaks in words, and says when an answer or a punch-in fails', async (help) => {
  const { page, see, tap } = help
  async function confirm(text: string | RegExp, button = '确定') {
    await see(text)
    // Braces or double quotes in the text would mean that raw JSON had been put in front of the
    // learner.
    expect(await page.locator('.van-dialog').innerText()).not.toMatch(/[{}"]/)
    await tap(button)
  }
  // The inner function runs in the page and cannot see variables of the test, so the method's name
  // is handed over as an argument.
  const fail = (method: string) => page.evaluate((name) => window.demoLive.fail(name), method)
  await enterClass(help, chapters.slides)

  await fail('commitPunch')
  await emit(page, 'start_punch', { punchId: 'k1' })
  await confirm('开始打卡')
  await confirm('打卡失败', '重试')
  // The refused call counts too, so the first attempt and the retry make two.
  await expect.poll(() => callsOf(page, 'commitPunch')).toHaveLength(2)
  // The same kind of event comes with an object, with JSON text and, further down, with an empty
  // string. The room has to cope with each of these.
  await emit(page, 'stop_punch', '{"punchId":"k1"}')
  await confirm('结束打卡')

  await emit(page, 'practice_publish', { practiceId: 'p1' })
  await confirm('发布随堂测')
  await tap('显/隐随堂测')
  await tap('提交随堂测')
  await confirm('获取随堂测信息接口API')
  await tap(page.getByRole('radio', { name: 'B' }))
  // The failure holds for one call: the next tap on the same button succeeds, with option B still
  // chosen.
  await fail('submitPractice')
  await tap('提交随堂测')
  await confirm('提交随堂测失败，请重试')
  await tap('提交随堂测')
  await confirm('答案已提交，回答正确')
  await tap('获取随堂测统计信息')
  await confirm(/B：6人/)
  await tap('获取排名数据')
  await confirm(/第1名 江岚/)
  await emit(page, 'practice_stop', { practiceId: 'p1' })
  await confirm('停止随堂测')
  await see('已停止作答')
})

journey('After time in the background, only open questions appear, in order', async (help) => {
  const { page, see, gone, tap } = help
  const [quiz, nextQuiz] = [{ practiceId: 'p1' }, { practiceId: 'p2' }]
  await enterClass(help, chapters.slides)
  // While the page is hidden, k1 and p1 both open and end, whereas p2 and k2 stay open. On return
  // just these two may be asked, the quiz first because it was published first. The single commit
  // of k2 shows that k1 was dropped.
  await goAway(page)
  await emit(page, 'start_punch', { punchId: 'k1' })
  await emit(page, 'practice_publish', quiz)
  await emit(page, 'stop_punch', '')
  await emit(page, 'practice_stop', quiz)
  await emit(page, 'practice_close', quiz)
  await emit(page, 'practice_publish', nextQuiz)
  await emit(page, 'start_punch', { punchId: 'k2' })
  await comeBack(page)
  await see('老师发布了随堂测，请及时作答')
  await tap('确定')
  await see('老师发起了打卡，点击确定完成打卡')
  await tap('确定')
  await expect.poll(() => callsOf(page, 'commitPunch')).toEqual([{ punchId: 'k2' }])

  await emit(page, 'start_punch', { punchId: 'k3' })
  await see('老师发起了打卡，点击确定完成打卡')
  // An end that arrives while the question is showing has to replace it, so that nobody can answer
  // a roll call that is over.
  await emit(page, 'stop_punch', '')
  await see('本次打卡已结束')
  await tap('确定')
  await gone('本次打卡已结束')
  await gone('老师发起了打卡，点击确定完成打卡')
})

journey('The question about a failed download waits for the answer to a punch-in', async (help) => {
  const { page, see, tap, gone, at } = help
  // A promise runs its executor at once, so the function is assigned before anything can call it.
  // The `!` tells the compiler so.
  let breakDownload!: () => void
  const broken = new Promise<void>((resolve) => (breakDownload = resolve))
  // The file's request hangs until the journey releases it and then gets a 404. This decides when
  // the download fails: not before the roll call is on screen.
  await page.context().route(`**${fileOf(1120101)}*`, async (route) => {
    await broken
    await route.fulfill({ status: 404 })
  })
  await help.signedIn()
  await openChooser(help, 11201)
  await tap('全部下载')
  await see('全部暂停')
  await page.goBack()
  await see('全部下载')
  await page.goBack()
  await at(playPage)
  await tapChapter(help, chapters.slides)
  await page.getByLabel('老师画面').waitFor({ state: 'attached' })

  await emit(page, 'start_punch', { punchId: 'k1' })
  await see('开始打卡')
  // The listener is set before the release, or the 404 could pass unnoticed. The roll call is
  // looked for again after the response, since only then could the question about the download
  // have pushed it aside.
  const isOfFile = (response: { url: () => string }) => response.url().includes(fileOf(1120101))
  const failed = page.context().waitForEvent('response', isOfFile)
  breakDownload()
  await failed
  await see('开始打卡')
  await tap('确定')
  await expect.poll(() => callsOf(page, 'commitPunch')).toEqual([{ punchId: 'k1' }])
  await see('存在下载失败的视频，是否重新下载')
  await tap('取消')
  await gone('存在下载失败的视频，是否重新下载')
})

journey(
  'A double tap answers the question on top, and not the one behind it',
  async (help) => {
    const { page, see, tap, tapTwice } = help
    await enterClass(help, chapters.slides)
    // `place` counts the roll calls answered in earlier rounds. The first tap closes the quiz
    // notice, and the second, 200, 350 or 500 milliseconds later, must not answer the roll call
    // that comes up behind it. In the round with `place` 1, one commit is on record after the
    // double tap and two after the deliberate one.
    for (const [place, apart] of [200, 350, 500].entries()) {
      await emit(page, 'practice_publish', { practiceId: 'p1' })
      await see('发布随堂测')
      await emit(page, 'start_punch', { punchId: `k${place}` })
      await tapTwice('确定', apart)
      await see('开始打卡')
      expect(await callsOf(page, 'commitPunch')).toHaveLength(place)
      await tap('确定')
      await expect.poll(() => callsOf(page, 'commitPunch')).toHaveLength(place + 1)
    }
  },
  { atLearnersPace: true },
)

journey(
  'Who takes a call as the roll is called, or loses the line, still answers it',
  async (help) => {
    const { page, see, tap, gone } = help
    // Makes the service report a roll call in progress when it is asked, without any `start_punch`
    // event. That is what a learner meets who was away when it began.
    const running = (id: string) =>
      page.evaluate((punchId) => {
        const told = { data: { isExists: true, punch: { id: punchId } } }
        return window.demoLive.answer('viewerPunch', told)
      }, id)
    await enterClass(help, chapters.slides)
    await goAway(page)
    await running('k1')
    await comeBack(page)
    await see('老师发起了打卡，点击确定完成打卡')
    await tap('确定')
    await expect.poll(() => callsOf(page, 'commitPunch')).toEqual([{ punchId: 'k1' }])

    // The school goes on with this roll call, which the learner has answered.
    await running('k1')
    await comeBack(page)
    await emit(page, 'network_change', { state: false })
    await see('网络未链接')
    await gone('老师发起了打卡，点击确定完成打卡')
    // A new id stands for a roll call not yet answered, so its question is due once the line is
    // back. With k1 the same question had to stay away.
    await running('k2')
    await emit(page, 'network_change', { state: true })
    await see('老师发起了打卡，点击确定完成打卡')
  },
)
