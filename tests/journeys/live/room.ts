/*
 * Takes a learner through a running class: chat and questions, the layout of slides and teacher,
 * quizzes and lotteries, and the ways into and out of the room. Events come from `emit` or from a
 * teacher's console in a second tab, and the outcome is read from the screen, from element sizes
 * or from `callsOf`. Where a journey needs a certain room state at entry, it sets that state
 * before tapping the chapter. Journeys that must get past a delay install a page clock first and
 * move it forward themselves.
 */
import { expect, journey } from '../../browser/journey'
import { playPage } from '../../browser/steps/lesson'
import {
  callsOf,
  chapters,
  emit,
  enterClass,
  openLiveCourse,
  roomPage,
  tapChapter,
} from '../../browser/steps/liveClass'

journey('A learner chats and asks in a class, and what others write stays text', async (help) => {
  const { page, see, gone, tap, fill } = help
  await enterClass(help, chapters.slides)
  await see('下一页讲容易混淆的地方')
  await gone('二班到齐了')

  await fill('和老师聊聊', '记下了')
  await tap('表情')
  await tap(page.getByAltText('表情15'))
  await tap('发送')
  // The chosen picture is sent as a code, and the learner's own message has to show it as an image
  // again, with the code as its alternative text.
  await page.locator('.own').getByAltText('[em2_15]').waitFor()
  const markup = '<img src=x onerror="throw 1"><b>加粗</b>'
  // Twenty messages make the list longer than its box. Without them the check below would pass
  // even if the list never scrolled.
  for (let number = 0; number < 20; number++) await emit(page, 'chat_message', { msg: `${number}` })
  // The tags can be found as text only if they are shown as written. Had they been parsed, the
  // text would be missing and the broken image would throw.
  await emit(page, 'chat_message', { username: '路人', msg: markup })
  await see(markup)
  // This is the distance still left to scroll: with a height of 1000, a position of 600 and a box
  // of 400 it is 0. Anything below 2 passes, as scroll positions can be fractions of a pixel.
  await expect
    .poll(() =>
      page
        .getByLabel('聊天消息')
        .evaluate((list) => list.scrollHeight - list.scrollTop - list.clientHeight),
    )
    .toBeLessThan(2)

  await tap(page.getByRole('tab', { name: '问答' }))
  await fill('向老师提问', '讲义在哪里')
  await tap(page.getByRole('button', { name: '提问', exact: true }).last())
  // The answer is marked private and still has to appear for the learner who asked.
  const answer = { questionId: 'own-1', userName: '周敏', content: '在课程资料里', isPrivate: 1 }
  await emit(page, 'answer', { value: answer })
  await see('在课程资料里')
  // Neither the missing name nor the missing time may keep a question from being shown. It arrives
  // first and is then published by its id.
  const nameless = { id: 'q9', userName: null, triggerTime: null, content: '考试带什么' }
  await emit(page, 'question', { value: nameless })
  await emit(page, 'publish_question', { value: { questionId: 'q9' } })
  await see('考试带什么')
  await tap('只看自己')
  await gone('教材改版以后，旧版的讲义还能用吗？')
})

journey(
  'The words of a muted learner stay in the field, and the Tab key in the chat',
  async (help) => {
    const { page, see, tap, fill } = help
    await openLiveCourse(help)
    // The mute is set before the learner enters, so the room learns of it at entry and not from an
    // event.
    await page.evaluate(() => window.demoLive.room(1120103, { chatBan: '2' }))
    await tapChapter(help, chapters.slides)
    await fill('和老师聊聊', '听不到声音')
    await tap('发送')
    await see('全体禁言中')
    const field = page.getByPlaceholder('和老师聊聊')
    expect(await field.inputValue()).toBe('听不到声音')

    // Moving the focus can make a browser scroll to the focused element. The field's place is
    // noted so that six presses of Tab can be shown to leave the layout where it was.
    const place = await field.boundingBox()
    await field.focus()
    for (let times = 0; times < 6; times++) await page.keyboard.press('Tab')
    expect(await field.boundingBox()).toEqual(place)
    // Once the mute is lifted, the words that stayed in the field go out without being typed
    // again.
    await emit(page, 'unban_chat', { mode: '2' })
    await tap('发送')
    await page.locator('.own').getByText('听不到声音').waitFor()
  },
)

journey('Slides and teacher are hidden, swapped and shown full screen', async (help) => {
  const { page, see, tap } = help
  const teacher = page.getByLabel('老师画面')
  const widthOfTeacher = async () => (await teacher.boundingBox())!.width
  await page.clock.install()
  await enterClass(help, chapters.slides)
  // Strokes drawn by the teacher must not make the room ask for an image of the slides while it
  // shows them normally.
  for (let stroke = 0; stroke < 3; stroke++) await emit(page, 'draw')
  expect(await callsOf(page, 'getCanvasToImg')).toEqual([])
  await tap('显示控制栏')
  await tap('隐藏视频')
  await teacher.waitFor({ state: 'hidden' })
  await tap('切换窗口')
  // The teacher fills the width of 390 after the swap, although the small window was hidden just
  // before. The room's own layout event then brings the small size back.
  await expect.poll(widthOfTeacher).toBe(390)
  await emit(page, 'on_switch_video_doc', { layout_video_main: false })
  await expect.poll(widthOfTeacher).toBeLessThan(130)

  // Moves past the time for which the controls stay up, so that they have to be called up again.
  await page.clock.fastForward(5000)
  await tap('显示控制栏')
  await tap('主线路')
  await tap(page.getByRole('button', { name: '备用线路' }).last())
  expect(await callsOf(page, 'streamRoute')).toEqual([2])
  await tap('全屏')
  await page.locator('body > .player-stage').waitFor()
  // A change of layout that arrives in full screen is answered with a notice. The end of the
  // class, further down, has to close full screen by itself.
  await emit(page, 'on_switch_video_doc', { layout_video_main: true })
  await see('不支持全屏讲师切换布局')
  await emit(page, 'start_lottery')
  await tap('关闭抽奖')
  await emit(page, 'end_stream')
  await see('直播结束')
  await page.locator('body > .player-stage').waitFor({ state: 'detached' })
})

journey(
  'A class with video alone is heard without picture, and outlasts the network',
  async (help) => {
    const { page, see, gone, tap } = help
    await enterClass(help, chapters.video)
    await tap('显示控制栏')
    // The wait starts before the taps that load the picture. The picture must also have arrived
    // completely before the network is cut, or it would be missing for a reason that is not under
    // test.
    const audioPicture = page.waitForResponse(/headphone/)
    for (const button of ['只听声音', '观看视频', '只听声音']) await tap(button)
    expect(await callsOf(page, 'streamMode')).toEqual(['audio', 'video', 'audio'])
    // This state change must not lead to a second start: the one call of `play` from entering
    // stays the only one.
    await emit(page, 'statechange', { code: -2301 })
    expect(await callsOf(page, 'play')).toHaveLength(1)
    await emit(page, 'room_user_count', 123456789)
    // A count longer than eight digits is cut to its first eight, followed by a plus sign.
    await see('12345678+')

    await (await audioPicture).finished()
    await page.context().setOffline(true)
    await see('网络未链接')
    await gone('网络未链接')
    await page.context().setOffline(false)
    await see('网络链接正常')
  },
)

journey('The console sets a quiz during a punch-in, and neither is lost', async (help) => {
  const { page, see, tap } = help
  await enterClass(help, chapters.slides)
  // The console opens in the learner's browser context, so both tabs share the same storage.
  const teacher = await page.context().newPage()
  await teacher.goto('/demo/live/console')
  const press = (name: string) => teacher.getByRole('button', { name }).click()

  await press('开始打卡')
  await see('开始打卡')
  // The quiz goes out while the question about the roll call still waits for an answer. The roll
  // call is answered first, and the notice of the quiz must come up after it.
  await press('多选题')
  await press('发布随堂测')
  await tap('确定')
  await expect.poll(() => callsOf(page, 'commitPunch')).toEqual([{ punchId: 'k1' }])
  await see('发布随堂测')
  await tap('确定')

  await tap('显/隐随堂测')
  await tap('获取随堂测信息')
  await tap('确定')
  // C is ticked before A, yet the answer goes out as A,C: the options are sent in their own order,
  // not in the order of the taps.
  for (const name of ['C', 'A']) await tap(page.getByRole('checkbox', { name }))
  await tap('提交随堂测')
  await see('提交随堂测接口API')
  expect(await callsOf(page, 'submitPractice')).toEqual([{ practiceId: 'p1', options: 'A,C' }])
  await tap('确定')

  await press('我中奖')
  await see('682417')
  // A new lottery that somebody else wins must not take away the code of the learner's earlier
  // prize.
  await press('开始抽奖')
  await press('别人中奖')
  await see('682417')
  await tap('关闭抽奖')
  await press('给我奖杯')
  await see('太棒了，恭喜你获得奖杯')
})

journey(
  'On a phone in landscape, a learner waits for the class and chats beside it',
  async (help) => {
    const { page, see, tap, fill } = help
    await openLiveCourse(help)
    const teacher = await page.context().newPage()
    await teacher.goto('/demo/live/console')
    // The learner's own page has to receive the changed room before the chapter is tapped. The
    // wait is set up before the click so that this response cannot be missed.
    const changed = page.waitForResponse(/live\/rooms/)
    await teacher.getByRole('button', { name: '课件直播间未开始' }).click()
    await changed
    await tapChapter(help, chapters.slides)
    await see('直播未开始')

    await page.setViewportSize({ width: 844, height: 390 })
    await fill('和老师聊聊', '横着也能聊')
    await tap('发送')
    await see('横着也能聊')
    const slides = (await page.getByLabel('课件', { exact: true }).boundingBox())!
    const chat = (await page.getByLabel('聊天消息').boundingBox())!
    // The chat has to begin where the slides end, give or take one pixel. The line after it folds
    // two bounds into one: the chat is higher than 200 pixels and the slides are wider than 400.
    expect(chat.x).toBeGreaterThanOrEqual(slides.x + slides.width - 1)
    expect(Math.min(chat.height, slides.width / 2)).toBeGreaterThan(200)
  },
)

journey('Only a login opens a room, and a second visit is thrown out once', async (help) => {
  const { page, see, tap, at } = help
  const enterAgain = async () => {
    // The course accepts one tap on a chapter per second.
    await page.clock.fastForward(1000)
    await tapChapter(help, chapters.slides)
    await at(roomPage)
  }
  await page.clock.install()
  await openLiveCourse(help)
  // One login is made to fail. The tap after it gets in, so a failed attempt must not block the
  // next.
  await page.evaluate(() => window.demoLive.fail('init'))
  await tapChapter(help, chapters.slides)
  await see('进入直播间失败,请重试')

  await enterAgain()
  // The learner turns back without waiting for the class to appear. What is left of that visit
  // must not disturb the next one, which has to reach the running class.
  await page.goBack()
  await at(playPage)
  await enterAgain()
  await see('直播中')
  await emit(page, 'kick_out')
  await see('你被踢出了直播间')
  await tap('确定')
  await at(playPage)

  await enterAgain()
  // The address carries no details of the login, so a reload has nothing to enter with. The room
  // then reports the failure and its page goes away.
  expect(page.url()).not.toContain('?')
  await page.reload()
  await see('进入直播间失败,请重试')
  await page.locator(`[data-page="${roomPage.slice(1)}"]`).waitFor({ state: 'detached' })
})

journey('The next class of a series has not ended with the one before it', async (help) => {
  const { page, see, tap, fill } = help
  // Both classes are held in one room.
  await page.route(/course\/info/, async (route) => {
    const told = await (await route.fetch()).text()
    // Only the first match is replaced, which points the second chapter at the first one's room.
    // The route has to stand before the class is entered, because that is when the course is
    // loaded.
    await route.fulfill({ body: told.replace('"liveNo":"1120104"', '"liveNo":"1120103"') })
  })
  await page.clock.install()
  await enterClass(help, chapters.slides)
  await emit(page, 'end_stream')
  await see('直播结束')
  await page.goBack()
  // The shared room is reset to a class that has not begun. If the app remembered the end by room
  // number alone, the next chapter would show as ended.
  await page.evaluate(() => window.demoLive.room(1120103, { isPublishing: 0 }))
  // The course accepts one tap on a chapter per second.
  await page.clock.fastForward(1000)
  await tapChapter(help, chapters.video)
  await see('直播未开始')
  await tap(page.getByRole('tab', { name: '问答' }))
  await fill('向老师提问', '几点开始')
  await tap(page.getByRole('button', { name: '提问', exact: true }).last())
  await see('直播未开始，无法提问')
})
