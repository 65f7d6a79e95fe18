/*
 * Builds the demo app, serves it and visits several screens in turn on one signed-in phone. The
 * screenshots are then laid out side by side on a second page, and a screenshot of that page
 * becomes the file. The server and the browser have to stay open until then.
 */
import { chromium } from 'playwright-core'
import { findChromium } from '../browser/chromium'
import { openPhone, usedBefore, type Phone } from '../browser/phone'
import { serveBuilt } from '../browser/serveBuilt'
import { rememberedSession } from '../browser/session'
import { answering, freshPaper } from '../browser/steps/answering'
import { playPage } from '../browser/steps/lesson'
import { buildApp } from './app'

/** `npm run picture` takes the picture at the top of the README from the built app. */
const file = 'docs/screens.jpg'

/**
 * The screens share one phone and are shown in this order, which is also their order in the
 * picture.
 */
const screens: ((phone: Phone) => Promise<unknown>)[] = [
  ({ open }) => open('/'),
  ({ open }) => open(`${playPage}?id=11101`),
  ({ open }) => open('/views/exam/home/home'),
  async (phone) => {
    await phone.open(freshPaper)
    await phone.tap('练习模式')
    await answering(phone).choose('不应小于0.5m')
    await phone.tap('查看答案')
  },
  ({ open }) => open('/views/study/study'),
]

/**
 * The pictures are embedded as data, so the sheet needs no server or files.
 */
const row = (pictures: Buffer[]) => `
  <body style="display: flex; gap: 24px; margin: 0; padding: 32px; background: #dfe7f5">
    ${pictures.map((picture) => `<img src="data:image/png;base64,${picture.toString('base64')}">`).join('')}
    <style>img { width: 390px; border-radius: 28px; box-shadow: 0 8px 32px #1f263726 }</style>
  </body>`

const app = await buildApp()
if (app.failed) throw new Error(app.output)
const { address, close } = await serveBuilt(app.folder)
const browser = await chromium.launch({ executablePath: await findChromium() })

const { phone } = await openPhone(browser, address, {})
// The session is spread last, so its values win where both have the same key.
await phone.remember({ ...usedBefore, ...(await rememberedSession(address, {}, 'xiaoman')) })
const pictures: Buffer[] = []
for (const show of screens) {
  await show(phone)
  // Pictures, lower blocks and the first frames of a video load after the page.
  await phone.page.waitForTimeout(3000)
  pictures.push(await phone.page.screenshot())
}

/**
 * Five screens need 5 × 390, four gaps of 24 and a padding of 32 on both sides, which is 2110. The
 * formula counts a fifth gap, so it adds 40 instead of 64.
 */
const width = screens.length * (390 + 24) + 40
const sheet = await browser.newPage({ viewport: { width, height: 844 + 64 } })
await sheet.setContent(row(pictures))
// Playwright takes the JPEG format from the file's ending, and quality applies to that format.
await sheet.screenshot({ path: file, quality: 80 })
await browser.close()
await close()
console.log(`Written: ${file}`)
