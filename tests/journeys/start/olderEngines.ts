/*
 * Takes functions away from the browser before the app's code runs, and checks how the app starts
 * without them. Init scripts act only on documents loaded after they are added, so each journey
 * adds its script before the load that matters. Depending on what is lacking, the app fetches its
 * fills, manages without the function, or refuses to start.
 */
import { expect, journey } from '../../browser/journey'
import { checkOut } from '../../browser/steps/checkout'

const tooOld = /手机浏览器版本过低/

/** Runs in the browser. Removes some functions that are newer than the oldest supported engines. */
function forgetNewFunctions() {
  for (const name of ['toSorted', 'toReversed', 'findLast'])
    Reflect.deleteProperty(Array.prototype, name)
  for (const name of ['timeout', 'any']) Reflect.deleteProperty(AbortSignal, name)
}

journey(
  'Only an engine that lacks functions fetches the fills, and waits for them',
  async (help) => {
    const { page, open, see, tap, at, expectError } = help
    const fills = /fills/
    const fetched: string[] = []
    // Listens from before the first load, so that the empty list below covers the whole start of a
    // capable engine.
    page.on('request', (request) => fetched.push(request.url()))
    await open()
    expect(fetched.filter((address) => fills.test(address))).toEqual([])

    await page.addInitScript(forgetNewFunctions)
    expectError(/Failed to load resource/)
    // With the fills cut off the start has to stop at its error text. Had the app not waited for
    // them, 精品课程 could appear without them.
    await page.route(fills, (route) => route.abort())
    await page.reload()
    await see('应用加载失败，请检查网络')
    await page.unroute(fills)
    await tap('重新加载')
    await see('精品课程')
    await tap('考试时间')
    await at('/packages/home/pages/examination/examination')
    await page.goBack()
    await at('/views/homes/home/home')
  },
)

journey('The demo starts and pays without what iOS got after its version 15.0', async (help) => {
  const { page, tap, see } = help
  // The accessor of locks and the method showModal belong to prototypes. Deleting them from
  // navigator or from a single dialog would have no effect.
  await page.addInitScript(() => {
    for (const name of ['BroadcastChannel', 'structuredClone']) Reflect.deleteProperty(window, name)
    Reflect.deleteProperty(Navigator.prototype, 'locks')
    Reflect.deleteProperty(HTMLDialogElement.prototype, 'showModal')
  })
  await checkOut(help, 'id=1102')
  await tap('立即结算')
  await tap('完成支付')
  await see('支付成功')
})

journey('Below the floor the start screen says that the browser is too old', async (help) => {
  const { page, open, see, school } = help
  await open()
  // The first start must have stored this entry, or the missing #still further down would prove
  // nothing about the refused start.
  await page.waitForFunction(() => localStorage.getItem('still'))
  await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, 'at'))
  // Leaving the app before the reset ensures that its last requests are not counted for the start
  // that is refused.
  await page.goto('about:blank')
  await school.reset()
  await page.goto('/mobile/')
  await see(tooOld)
  expect(await page.locator('#still, [data-page]').count()).toBe(0)
  expect(await school.requests('/api-pro')).toEqual([])
})
