import type { Page } from 'playwright-core'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import type { Phone } from '../../browser/phone'
import { playPage } from '../../browser/steps/lesson'
import { cachePage, download, openChooser, playsSavedAt } from '../../browser/steps/downloads'

const lesson = '课程导学：这门课怎么学'
const offlinePlayer = '/packages/course/views/downloadPage/courseInfo/courseInfo'
const course = /^已学\d+%$/

/** After each start, the app fetches the code of the offline pages, which have these names. */
const offlinePagesCame = (page: Page) =>
  page.waitForFunction(() => {
    const loaded = performance.getEntriesByType('resource').map(({ name }) => name)
    return ['downloadPage', 'downloading', 'courseInfo'].every((file) =>
      loaded.some((name) => name.includes(`/${file}`) && name.includes('.js')),
    )
  })

/** As in a tunnel: the phone believes that it is connected, but nothing arrives. */
async function fallSilent({ page }: Phone) {
  await offlinePagesCame(page)
  await hold(page, /^http/)
}

/** The server goes on, but its gateway answers for the services behind it. */
async function breakDown({ page, expectError }: Phone) {
  await offlinePagesCame(page)
  expectError(/status of 503/)
  await page.route(/\/(api-pro|api-shop|auth)\//, (route) => route.fulfill({ status: 503 }))
}

for (const [where, begin] of [
  ['In a tunnel', fallSilent],
  ['During an outage', breakDown],
] as const)
  journey(`${where} the saved lessons are two taps away`, async (phone) => {
    const { page, open, tap, at } = phone
    await phone.signedIn()
    await openChooser(phone)
    await download(phone, lesson)
    await open('/views/study/study')
    await begin(phone)
    await tap('离线缓存')
    // The tab below has learnt courses too.
    await at(cachePage)
    await tap(course)
    await at(offlinePlayer)
    await tap(lesson)
    await playsSavedAt(page, 1)
  })

journey('A page that waits in a tunnel leads to the saved lessons', async (phone) => {
  const { page, open, tap, at } = phone
  await phone.signedIn()
  await openChooser(phone)
  await download(phone, lesson)
  await open('/views/study/study')
  await fallSilent(phone)
  await tap(page.getByRole('button', { name: /基础知识精讲/ }).first())
  await at(playPage)
  await tap('去看离线视频')
  await at(cachePage)
  await tap(course)
  await tap(lesson)
  await playsSavedAt(page, 1)
})

journey('On a slow line a saved lesson of a package keeps its package', async (phone) => {
  const { page, open, tap, at, see, gone } = phone
  const myCourses = '/api-pro/school/member/getMyCourse'
  await phone.signedIn()
  await open('/packages/me/views/myCourse/mealInfo/mealInfo?courseId=11501')
  await tap(page.getByText('综合实操精讲').last())
  await tap('下载视频')
  await see('全部下载')
  await download(phone, '考试大纲与分值分布')

  const letThrough = await hold(page, myCourses, { times: 1 })
  await open(cachePage)
  await tap('编辑')
  await tap(course)
  await see('删除（1）')
  await letThrough()
  // The package has replaced its course, and nobody has selected the package.
  await see(/消防设施操作员全程通关班/)
  await gone('删除（1）')

  await hold(page, myCourses)
  await open(cachePage)
  await tap(course)
  await at(playPage)
  expect(page.url()).toMatch(/\?id=11104&mealId=11501$/)
})
