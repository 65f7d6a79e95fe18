/*
 * Loses, holds or watches the requests for the app's built scripts and stylesheets and checks what
 * a learner then sees. A journey sets its routes, holds or listeners before the navigation or tap
 * they concern, because they affect only requests that begin later. Where a retry has to succeed,
 * the block is lifted after the failure has shown and before the button is tapped. Failures that
 * are part of a journey are announced with expectError before the step that causes them.
 */
import { hold } from '../../browser/hold'
import { coursePage } from '../../browser/steps/coursePage'
import { expect, journey } from '../../browser/journey'

// These journeys name files of a build.

journey('When the code of the app is lost, the start offers another try', async (help) => {
  const { page, remember, see, tap, expectError } = help
  expectError(/Failed to load resource/)
  await remember({ startFlag: true })
  // The pattern covers scripts under assets but not the document, so the page itself still
  // arrives. The notice awaited below therefore has to show without the help of those scripts.
  await page.route('**/assets/*.js', (route) => route.abort())
  await page.goto('/mobile/')
  await see('应用加载失败，请检查网络')
  await page.unroute('**/assets/*.js')
  await tap('重新加载')
  await see('选课报名')
})

// The two sheets get a journey of their own, so that the loss of one cannot hide behind the loss
// of the other.
for (const sheet of ['app', 'first-tab'])
  journey(`A start that has lost ${sheet}.css once looks like any other`, async (help) => {
    const { page, open, expectError } = help
    expectError(/Failed to load resource/)
    const place = () => page.getByRole('heading', { name: '近期直播' }).boundingBox()
    await open()
    // The second start needs what the first one leaves under this key. Without the wait, the page
    // could be opened again before anything was stored.
    await expect.poll(() => page.evaluate(() => localStorage.getItem('still'))).toBeTruthy()
    const before = await place()
    // With times set to 1 only the first matching request is aborted. A second request for the
    // same sheet passes, which is what allows the heading to end at its old place.
    await page.route(`**/assets/${sheet}-*.css`, (route) => route.abort(), { times: 1 })
    await open()
    await page.locator('#still').waitFor({ state: 'detached' })
    // The whole box is compared, so a heading at the right place but with another width or height
    // fails too. Polling gives the layout time to settle.
    await expect.poll(place).toEqual(before)
  })

journey('A slow start does not count as a failed one', async (help) => {
  const { page, remember, at, see, gone } = help
  await remember({ startFlag: true })
  // The clock has to be replaced before the page loads, so that the timers of the start run on it.
  await page.clock.install()
  const [startCode, pageCode] = [
    await hold(page, /assets\/index-.*\.js/),
    await hold(page, /assets\/examination-.*\.js/),
  ]
  // The default wait is for the load event, which may not come while the start script is held.
  // With commit, the call returns as soon as the document begins to arrive.
  await page.goto('/mobile/packages/home/pages/examination/examination', { waitUntil: 'commit' })
  await page.locator('#starting').waitFor()
  // This fires the timers that fall due within 16 seconds without really waiting for them.
  await page.clock.runFor(16_000)
  await see('网络加载缓慢，请稍候')
  // The two scripts are let through one at a time. The notice has to go and the address has to be
  // right while the page's own script is still held, so the start does not depend on that script.
  await startCode()
  await gone('网络加载缓慢，请稍候')
  await at('/packages/home/pages/examination/examination')
  await pageCode()
  await see('报考指南')
})

journey('A start at another page does not fail with the first tab', async (help) => {
  const { page, remember, at, see, expectError } = help
  expectError(/Failed to load resource/)
  await remember({ startFlag: true })
  // This route is never lifted, so the first tab's sheet stays lost until the end, and the other
  // page has to show all the same.
  await page.route('**/assets/first-tab-*.css', (route) => route.abort())
  const letThrough = await hold(page, /assets\/examination-.*\.js/)
  await page.goto('/mobile/packages/home/pages/examination/examination')
  await at('/packages/home/pages/examination/examination')
  // isVisible answers at once instead of waiting. The check means something only here, after the
  // address is reached and while the page's script is still held.
  expect(await page.getByText('应用加载失败，请检查网络').isVisible()).toBe(false)
  await letThrough()
  await see('报考指南')
})

for (const kind of ['js', 'css'])
  journey(`A page whose ${kind} was lost once opens complete on the next try`, async (help) => {
    const { page, open, see, tap, expectError } = help
    expectError(/Failed to load resource/)
    expectError(/could not be loaded/)
    const file = `**/assets/examination-*.${kind}`
    await page.route(file, (route) => route.abort())
    await open()
    await tap('考试时间')
    await see('页面加载失败，请检查网络')
    await page.unroute(file)
    await tap('重新加载')
    const head = page.getByRole('button', { name: /考试报考指南/ })
    // A button without its stylesheet would still be found, so its width is measured: 390 pixels
    // is the full width of the screen.
    expect((await head.boundingBox())!.width).toBe(390)
  })

journey('A block whose code failed to load says so', async (help) => {
  const { page, open, see, tap, school, expectError } = help
  expectError(/Failed to load resource/)
  expectError(/Failed to fetch dynamically/)
  // An empty list of courses makes the tab need the block whose script is aborted on the next
  // line.
  await school.order({ path: '/api-pro/school/course/tops', body: { code: 200, data: [] } })
  await page.route('**/assets/NoCourses-*.js', (route) => route.abort())
  await open()
  await see('加载失败')
  await page.unroute('**/assets/NoCourses-*.js')
  await tap('重新加载')
  await see('该项目暂无课程，您可进入对应题库板块进行练习')
})

journey('A popup whose code failed to load only says so when it opens', async (help) => {
  const { page, open, see, tap, expectError } = help
  expectError(/Failed to load resource/)
  expectError(/Failed to fetch dynamically/)
  const code = '**/assets/ServiceSheet-*.js'
  // The listener is made before the page opens, since the request may already have failed by the
  // time open returns.
  const lost = page.waitForEvent('requestfailed', (request) => request.url().includes('/Service'))
  await page.route(code, (route) => route.abort())
  await open(`${coursePage}?id=11101`)
  await lost
  await see('课程详情')
  // The script is known to have failed by now and the page has its content, so an early notice
  // would be visible here.
  expect(await page.getByText('加载失败').isVisible()).toBe(false)
  await tap(/随时回看/)
  await page.getByRole('dialog', { name: '加载失败' }).waitFor()
  await page.unroute(code)
  await tap('重新加载')
  await see('课程详情')
  // The retry leads back to the page and not into the sheet, so the learner has to tap once more.
  await tap(/随时回看/)
  await see('有效期内不限次数观看，手机和电脑进度同步。')
})

journey('A popup whose code is slow answers a tap at once', async (help) => {
  const { page, open, see, tap } = help
  const letThrough = await hold(page, /assets\/ServiceSheet-.*\.js/)
  await open(`${coursePage}?id=11101`)
  await tap(/随时回看/)
  const waiting = page.getByRole('dialog', { name: '加载中' })
  await waiting.waitFor()
  // Going back while the code is still held has to close the waiting dialog and leave the page in
  // place, since the same button is tapped next.
  await page.goBack()
  await waiting.waitFor({ state: 'hidden' })
  await tap(/随时回看/)
  await waiting.waitFor()
  await letThrough()
  await see('有效期内不限次数观看，手机和电脑进度同步。')
  // The button was tapped twice while the script was held. The late script must open one sheet,
  // and the waiting dialog must not remain beside it.
  expect(await page.getByRole('dialog').count()).toBe(1)
})

journey('The sheet that a purchase begins with does not wait for the player', async (help) => {
  const { page, open } = help
  const files: string[] = []
  page.on('request', (request) => {
    // The first element, the whole match, is skipped and the captured name taken. A URL that ends
    // in assets/Player-a1.js gives Player, while one that does not match gives null, then an empty
    // array, and is ignored.
    const [, file] = /assets\/(SkuSheet|Player)-[^/]*\.js$/.exec(request.url()) ?? []
    if (file) files.push(file)
  })
  await open(`${coursePage}?id=11503&goodsId=511503`)
  // The comparison includes the order, so the sheet has to be requested before the player. A
  // second request for either file would make the list too long.
  await expect.poll(() => files).toEqual(['SkuSheet', 'Player'])
})
