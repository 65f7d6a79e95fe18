/*
 * Four journeys cover the news list, an article and the page that shows a web address. The first
 * works with the list as the demo school serves it. The others order their own answer to getNews,
 * and that has to happen before the article is opened, because the page asks for its text while it
 * opens. Outside addresses are answered by routes in the browser, so the results do not depend on
 * any real site.
 */
import { expect, journey } from '../../browser/journey'

const news = '/packages/home/pages/news/news'
const article = '/packages/home/pages/newsDetail/newsDetail'
const webPage = '/packages/home/pages/adDetail/web/h5'

journey('An article is counted as read, and the list keeps its place', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await signedIn()
  await open(news)
  // The data-page attribute holds the path without its leading slash. Naming the page keeps the
  // locator off the scroller of another page.
  const scrolled = () => page.locator(`[data-page="${news.slice(1)}"] .scroller`)
  const row = page.getByRole('button', { name: '四十二岁转行' })
  await row.scrollIntoViewIfNeeded()
  const place = await scrolled().evaluate((list) => list.scrollTop)
  // At 0 the last comparison would prove nothing, as a list thrown back to its top would pass too.
  expect(place).toBeGreaterThan(0)
  // The count is taken before the tap: if the row says 128阅读, it has to say 129阅读 after the
  // return.
  const readers = Number(/(\d+)阅读/.exec(await row.innerText())![1])

  await tap(row)
  await at(article)
  await see('本文由考试服务中心整理。')
  await see(/四十二岁转行.* _ 消防设施操作员 - Veldan教育/)
  await tap('返回')
  await at(news)
  await expect.poll(() => row.innerText()).toContain(`${readers + 1}阅读`)
  expect(await scrolled().evaluate((list) => list.scrollTop)).toBe(place)
  expect(await school.requests('/api-pro/school/org/news/read')).toHaveLength(1)
})

journey('A file in an article and a page without frames go to the browser', async (help) => {
  const { page, open, tap, at, see, school, expectError } = help
  // The query of the file has to survive, since the popup's address is compared as a whole.
  const [file, guide] = ['https://files.example/form.pdf?v=1', 'https://exams.example/guide']
  const headers = { 'x-frame-options': 'DENY' }
  // The two dots in the pattern match the slashes. DENY forbids the browser to show these answers
  // in a frame, which is what sends the last link to the button for the browser.
  await page
    .context()
    .route(/^https:..(files|exams)\.example/, (route) => route.fulfill({ headers, body: '考试' }))
  const links = { 报名表: file, 准考证模板: '/upload/card.docx', 考试大纲: guide }
  const remark = Object.entries(links)
    .map(([text, href]) => `<p><a href="${href}">${text}</a></p>`)
    .join('')
  const path = '/api-pro/school/org/news/getNews'
  await school.order({ path, body: { code: 200, data: { title: '报名通知', remark } } })
  await open(`${article}?modelId=11001`)
  // The wait for the popup starts together with the tap. Started after it, the wait could miss a
  // popup that opens at once.
  const opened = async (button: string) => {
    const [popup] = await Promise.all([page.waitForEvent('popup'), tap(button)])
    return popup.url()
  }
  expect(await opened('报名表')).toBe(file)
  expect(await opened('准考证模板')).toBe(new URL('/upload/card.docx', page.url()).href)
  await see('报名通知')
  // The browser reports the refused frame as an error, so this is announced before the tap that
  // causes it.
  expectError(/Refused to display|X-Frame-Options/)
  await tap('考试大纲')
  await at(webPage)
  expect(await opened('浏览器打开')).toBe(guide)
})

journey('A web address opens unchanged, and a script not at all', async (help) => {
  const { page, open, tap, at, see, school } = help
  // Decoding once too often would turn 100%25 into 100%, and a lost query or hash would show as
  // well.
  const address = 'https://learn.example/notice?from=app&name=100%25#top'
  await page.route('https://learn.example/**', (route) => route.fulfill({ body: '' }))
  const link = `<a href="${address.replace('&', '&amp;')}">通知全文</a>`
  const remark = `<p style="width: 900px; text-align: right">详见${link}</p>`
  const path = '/api-pro/school/org/news/getNews'
  await school.order({ path, body: { code: 200, data: { title: '报名通知', remark } } })
  await open(`${article}?modelId=11001`)
  await see('报名通知')
  await tap('通知全文')
  await at(webPage)
  await expect.poll(() => page.frames().map((frame) => frame.url())).toContain(address)

  await open(`${webPage}?url=javascript:parent.document.title='x'`)
  await see('无法打开该地址')
  // The main frame counts as one, so a length of 1 means that no frame was made for the script.
  expect(page.frames()).toHaveLength(1)
})

journey('A notice out of a word processor shows whole on a phone', async (help) => {
  const { page, open, see, school } = help
  const line = '请各位学员按照通知的要求，在规定的时间内完成报名。'
  // These sizes do not fit a phone: 595pt is about 793 px, and the indent of 294pt alone is 392
  // px, more than the 390 allowed below.
  const remark = `<div style="width: 595pt; margin: 72pt 90pt; padding: 0 40pt">
    <p style="text-indent: 294pt">2026年12月29日</p><p style="margin-left: 320pt">教务处</p></div>
    <ul><li><span style="display: inline-block; width: 600px">${line}</span></li></ul>
    <h4 style="width: 600px">${line}</h4><p style="height: 20px">${line.repeat(2)}</p>
    <table width="553"><tr><td width="276">${line}</td><td width="276" nowrap>${line}</td></tr></table>`
  const path = '/api-pro/school/org/news/getNews'
  await school.order({ path, body: { code: 200, data: { title: '报名通知', remark } } })
  await open(`${article}?modelId=11001`)
  await see('教务处')
  // The rectangles of a range include those of the lines of text, so text that spills out of a box
  // that itself fits is found as well.
  const places = await page.locator('.rich-text').evaluate((text) => {
    const range = document.createRange()
    range.selectNodeContents(text)
    return [...range.getClientRects()].flatMap(({ left, right }) => [left, right])
  })
  expect(Math.min(...places)).toBeGreaterThanOrEqual(0)
  expect(Math.max(...places)).toBeLessThanOrEqual(390)
  const date = (await page.getByText('2026年12月29日').boundingBox())!
  // A date broken over several lines would be taller than this.
  expect(date.height).toBeLessThan(40)
})
