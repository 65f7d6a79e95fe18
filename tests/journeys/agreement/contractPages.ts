/*
 * Checks the web pages on which a contract is confirmed by phone, read and signed by hand, both
 * inside the app's frame and opened by their own address. The usual path is a code by SMS, the
 * contract's text, the signing pad and then the signed contract. The confirmed phone is kept in
 * the session storage, which links several journeys: it lets a signer pass without a new code, and
 * it must vanish at a sign-out. The helpers accept a page or a frame, so both ways of opening
 * share the same steps.
 */
import type { FrameLocator, Page } from 'playwright-core'
import { drag } from '../../browser/drag'
import { expect, journey } from '../../browser/journey'
import type { PageSteps } from '../../browser/onPage'

const list = '/packages/me/views/agreement/agreement'
const pages = '/mobile/hybrid/html/signContract'
const service = '/prod-api/crm/crmContract'

const button = (place: Page | FrameLocator, name: string) => place.getByRole('button', { name })

/** The contracts are listed below three agreements. */
const firstContract = (page: Page) => page.getByText('去签署').nth(3)

/**
 * The countdown on the button, somewhere from 50 to 59 seconds, shows that the request for a code
 * has gone through. The code is typed only after that.
 */
async function verify({ tap, see, fill }: PageSteps, phone: string) {
  await fill('请输入你的手机号', phone)
  await tap('获取验证码')
  await see(/^5\ds$/)
  await fill('请输入你的验证码', '202727')
  await tap('验证登录')
}

/** One stroke with the mouse. */
async function write(page: Page, place: Page | FrameLocator = page) {
  // The box is measured from the corner of the main page even when the canvas is inside a frame,
  // so the page's mouse can use these numbers directly. A hidden canvas has no box, and the
  // journey would stop here.
  const { x, y } = (await place.locator('canvas').boundingBox())!
  await page.mouse.move(x + 20, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + 90, y + 110, { steps: 3 })
  await page.mouse.up()
}

journey(
  'A contract is signed in its frame, and the next one asks for a code again',
  async (help) => {
    const { page, open, tap, see, gone, at, signedIn } = help
    const frame = page.frameLocator('iframe')
    await signedIn()
    await open(list)
    await tap(firstContract(page))
    await frame.getByPlaceholder('请输入你的手机号').fill('13800138000')
    await button(frame, '获取验证码').tap()
    await frame.getByText(/^5\ds$/).waitFor()
    await frame.getByPlaceholder('请输入你的验证码').fill('202727')
    await button(frame, '验证登录').tap()
    await button(frame, '我已阅读，开始签字').tap()
    // A stroke made too soon would join the character before it. Waiting for the picture of the
    // first character separates the two, and a signature needs at least two.
    for (const written of [0, 1]) {
      await write(page, frame)
      await frame.getByAltText('已写的字').nth(written).waitFor()
    }
    await help.school.order({ path: `${service}/sign`, lose: 'hotel' })
    await button(frame, '签字完成').tap()
    await button(frame, '查看合同').tap()
    await frame.getByAltText('签名').waitFor()
    // The signed contract is already on the screen at this point, so a count that does not wait is
    // reliable.
    expect(await button(frame, '我已阅读，开始签字').count()).toBe(0)

    await page.goBack()
    await at(list)
    await gone('职业技能培训服务合同')
    await tap(firstContract(page))
    await frame.getByText('签署电子合同').waitFor()
    await open()
    await see('您有一份协议待签署')
    await tap('去签署')
    // One contract is signed by now, and the prompt has to lead to the record that still waits.
    await page.waitForURL(/recordId=9003/)
  },
)

journey('A signer’s confirmed phone is forgotten when the member signs out', async (help) => {
  const { page, open, tap, at, signedIn } = help
  const frame = page.frameLocator('iframe')
  // Frames of the same origin in one tab share their session storage, so the main page can read
  // what the contract's frame has stored.
  const signer = () => page.evaluate(() => sessionStorage.getItem('signInfo'))
  await signedIn()
  await open(list)
  await tap(firstContract(page))
  await frame.getByPlaceholder('请输入你的手机号').fill('13800138000')
  await button(frame, '获取验证码').tap()
  await frame.getByPlaceholder('请输入你的验证码').fill('202727')
  await button(frame, '验证登录').tap()
  await button(frame, '我已阅读，开始签字').waitFor()
  expect(await signer()).toContain('13800138000')
  await open('/packages/me/pages/setting/setting')
  await tap('退出登录')
  await at('/views/me/me')
  expect(await signer()).toBeNull()
})

journey('Who verified a phone that the contract refuses can verify another', async (help) => {
  const { page, tap, see, school } = help
  const refusal = { code: 500, msg: '手机号与签约人不一致' }
  // The refusal applies to requests that carry this phone. The second number gets the normal
  // answer without another order.
  await school.order({ path: service, asking: { mobile: '13900139000' }, body: refusal })
  await page.goto(`${pages}/contract.html?contractId=72&recordId=9002`)
  await see('签署电子合同')
  // The signer carries the address to another browser.
  await page.evaluate(() => sessionStorage.clear())
  // Clearing the storage does not change a page that is already loaded. The reload makes it start
  // without a confirmed phone.
  await page.reload()
  await verify(help, '13900139000')
  await see('手机号与签约人不一致')
  await tap('重新加载')
  await verify(help, '13800138000')
  await see('我已阅读，开始签字')
})

journey('The pad takes the last character at once, and a signature is sent once', async (help) => {
  const { page, tap, see, school } = help
  const characters = page.getByAltText('已写的字')
  // The clock is installed before the page loads, so that the page's timers run on it from their
  // start.
  await page.clock.install({ time: 0 })
  // This address was carried here from another browser, so the phone has to be verified first.
  await page.goto(`${pages}/signContract.html?contractId=72&recordId=9002`)
  await verify(help, '13800138000')
  await tap('我已阅读，开始签字')
  await see('签字区域')
  // The clock can only be moved forward. Ten minutes lie well beyond what the steps so far have
  // taken, and from here time passes only through `runFor`.
  await page.clock.pauseAt(600_000)

  await write(page)
  await tap('清除')
  // Time enough for a character to be completed. If the cleared stroke were still waiting, it
  // would now count, and the message below would be a different one.
  await page.clock.runFor(3000)
  await tap('签字完成')
  await see('请先签名')
  // A tapped dot belongs to the character like any other stroke, even after a pause.
  await page.locator('canvas').tap()
  // The pause of 1.5 seconds must not close the character. If the dot had become a character of
  // its own, the stroke would be the second one, and the pad would not ask for more.
  await page.clock.runFor(1500)
  await write(page)
  await page.clock.runFor(2000)
  await tap('签字完成')
  await see('签名需要2个字以上')

  // No time passes after this dot, so it is still unfinished when the button is pressed. It has to
  // be taken as the second character all the same.
  await page.locator('canvas').tap()
  // The slow answer keeps the first sending open while the second click of the double click
  // arrives. The failure afterwards must leave both characters on the pad.
  await school.order({ path: `${service}/sign`, status: 502, delay: 2000, times: 1 })
  await page.getByText('签字完成').dblclick()
  await see('签约失败')
  expect(await characters.count()).toBe(2)
  const calls = await school.requests(`${service}/sign`)
  // The form field holds a data address, and the picture's bytes follow its comma in base64.
  const png = Buffer.from(
    new URLSearchParams(calls[0]!.body).get('signProof')!.split(',')[1]!,
    'base64',
  )
  // A PNG stores its width at byte 16 and its height at byte 20. A ratio of 2 fits two equal
  // squares side by side, one for each character.
  expect([calls.length, png.readUInt32BE(16) / png.readUInt32BE(20)]).toEqual([1, 2])
  await tap('删除最后一个字')
  expect(await characters.count()).toBe(1)

  for (const size of [
    { width: 1280, height: 600 },
    { width: 667, height: 330 },
    // The app's column on a phone that lies on its side.
    { width: 430, height: 342 },
    { width: 375, height: 480 },
  ]) {
    await page.setViewportSize(size)
    const sheet = page.locator('main')
    // A negative top would mean that the sheet is pushed out of the screen. The check polls
    // because the layout follows the new size with a delay.
    await expect.poll(async () => (await sheet.boundingBox())!.y).toBeGreaterThanOrEqual(0)
    expect((await page.locator('#pad').boundingBox())!.width).toBeGreaterThan(150)
  }
})

journey('The SMS check accepts the digits of a phone number in any form', async (help) => {
  const { page, tap, see, fill, school } = help
  await page.clock.install()
  await page.goto(`${pages}/login.html`)
  // Left as typed, the dots, the slash and the question mark would alter the request's address.
  // The digits alone give 1380.
  await fill('请输入你的手机号', '../1?380')
  await tap('获取验证码')
  await see('手机号码不正确')
  await tap(button(page, '验证登录'))
  await see('请输入正确的手机号')
  // A single request also proves that the refused login sent nothing.
  expect((await school.requests('/prod-api/')).map(({ path }) => path)).toEqual([
    '/prod-api/system/sms/sendCode/1380',
  ])
  // A country code, blanks and full-width digits together still have to lead to a running
  // countdown.
  await fill('请输入你的手机号', '+86 １３８ 0013 8000')
  await tap('获取验证码')
  await see(/^5\ds$/)
  // The countdown shows 59 at most, so 59 seconds are enough to bring the button's first label
  // back.
  await page.clock.fastForward(59_000)
  await see('获取验证码')
})

journey('A contract runs no script, and nothing in it can be changed', async (help) => {
  const { page, tap, see, school } = help
  // The picture's address holds no image, so loading it fails and would run the handler if the
  // attribute were kept.
  const signContent = `<p contenteditable>甲方</p><p contenteditable="true">乙方<input value="林小满"></p>
    <img src="data:," onerror="document.title = 'ran'">`
  // Orders for the same path are used in turn: one failure for the first load, then the contract
  // for the retry.
  await school.order({ path: service, status: 502, times: 1 })
  await school.order({ path: service, body: { code: 0, data: { signContent, signStatus: 0 } } })
  await page.goto(`${pages}/contractPreview.html?contractId=72&recordId=9002`)
  await see('查询失败')
  await tap('重新加载')
  await see('甲方')
  expect(await page.locator('input:disabled').inputValue()).toBe('林小满')
  expect(await page.locator('[contenteditable], [onerror]').count()).toBe(0)
  expect(await page.evaluate(() => sessionStorage.length)).toBe(0)
})

journey('Every line of a contract can be read to its end', async ({ page, see, school }) => {
  // Sixty-five characters do not fit on one line of a phone. The contract below forbids line
  // breaks in several ways, by style, by `pre` and by `nobr`, and the page has to overrule each.
  const long = '乙方应当按时完成全部课程。'.repeat(5)
  const signContent = `<p>甲方</p><p style="white-space:nowrap">${long}</p><pre>${long}</pre>
    <p><nobr>${long}</nobr></p><p><span style="white-space: pre">${long}</span></p>
    <table><tr><td><p>${long}</p><input style="width: 400px"></td></tr></table>`
  await school.order({ path: service, body: { code: 0, data: { signContent, signStatus: 0 } } })
  await page.goto(`${pages}/contractPreview.html?contractId=72&recordId=9002`)
  await see('甲方')
  expect(
    await page.locator('#content').evaluate((text) => text.scrollWidth - text.clientWidth),
  ).toBe(0)
  // The text in the cell has to end within the screen, although the field next to it keeps its 400
  // pixels and makes the table wider than that.
  const { x, width } = (await page.locator('td p').boundingBox())!
  expect(x + width).toBeLessThan(page.viewportSize()!.width)
  expect((await page.locator('td input').boundingBox())!.width).toBe(400)
})

journey(
  'A mouse draws a contract’s wide table sideways',
  async ({ page, school }) => {
    // Eight cells of at least 150 pixels make 1200, more than the screen holds, so there is
    // something to scroll.
    const signContent = `<table><tr>${'<td style="min-width:150px">课程</td>'.repeat(8)}</tr></table>`
    await school.order({ path: service, body: { code: 0, data: { signContent, signStatus: 0 } } })
    await page.goto(`${pages}/contractPreview.html?contractId=72&recordId=9002`)
    const table = page.locator('.table-scroller')
    // Pulling the table 120 pixels to the left moves the scroll position 120 to the right.
    await drag(table, { x: -120 })
    expect(await table.evaluate(({ scrollLeft }) => scrollLeft)).toBe(120)
  },
  { mouse: true },
)

journey('A web page that does not exist does not open the app', async ({ page }) => {
  // One path names a file, the other a folder. A server that answers unknown paths with the app's
  // start page would return 200 for them.
  for (const path of ['html/nowhere.html', 'html/signContract/'])
    expect((await page.request.get(`/mobile/hybrid/${path}`)).status()).toBe(404)
})
