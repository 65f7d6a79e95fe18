/*
 * Follows learners from a package or a list of records into lessons and back again. The record of
 * a lesson is sent when it is left and may arrive after the earlier page is already showing, so
 * several journeys hold or delay it and expect the page to catch up. The others check what a
 * package lists: by year, by what has been saved for offline use, and by who owns it.
 */
import type { Page } from 'playwright-core'
import { subjectTile } from '../../browser/steps/bank'
import { comeBack } from '../../browser/comeBack'
import { cachePage, download } from '../../browser/steps/downloads'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { playPage, playsAt, recordsPath } from '../../browser/steps/lesson'
import { loginPage } from '../../browser/steps/signIn'
import { playing, videoState } from '../../browser/steps/video'

const meal = '/packages/me/views/myCourse/mealInfo/mealInfo'
const records = '/packages/me/views/lectureRecord/lectureRecord'

/** Long enough for a record, wherever the lesson continues. */
async function hearSome(page: Page) {
  await playing(page, 0, 1000)
  // The lesson may resume in the middle. From second 40 this waits until 42, while a fixed small
  // number would be reached before anything new was heard.
  const { second } = await videoState(page)
  await playing(page, second + 2)
}

journey('A package continues with the course that was watched last', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  await signedIn()
  await open('/views/study/study')
  await tap(page.getByRole('button', { name: /消防设施操作员全程通关班/ }))
  await at(meal)
  await see('共7个课程')
  await see(/考点精讲（第一讲）/)
  await tap('继续播放：基础知识精讲')
  await at(playPage)
  // The address names both the lesson and its package, without which the player could not tell
  // that the course belongs to one.
  expect(page.url()).toMatch(/\?id=11101&mealId=11501&canplay=1&isMeal=1&canDownload=1$/)
})

journey('A package shows the lesson whose record arrives after the return', async (help) => {
  const { page, open, tap, see, signedIn } = help
  await signedIn()
  await open(`${meal}?courseId=11501`)
  await see('继续播放：基础知识精讲')
  await tap(page.locator('.course', { hasText: '设施保养精讲' }))
  await playing(page, 2)
  // Held only once the lesson plays, so the page before it has loaded normally. On return it first
  // shows the old lesson, and changes when the record is let through.
  const letThrough = await hold(page, recordsPath)
  await page.goBack()
  await see('继续播放：基础知识精讲')
  await letThrough()
  await see('继续播放：设施保养精讲')
})

journey('The home tab names the lesson whose record arrives after the return', async (help) => {
  const { page, open, tap, signedIn, school } = help
  await signedIn()
  await open()
  await tap('学习')
  await tap(page.getByRole('button', { name: /设施操作精讲/ }))
  await hearSome(page)
  // The delay makes the home tab open before the record has arrived, so it has to update itself
  // afterwards.
  await school.order({ path: recordsPath, delay: 1500 })
  await page.goBack()
  await tap('首页')
  const lastWatched = page.locator('.record .name')
  await expect.poll(() => lastWatched.innerText()).toBe('设施操作精讲')
})

journey(
  'Lecture records begin with the lesson whose record arrives after the return',
  async (help) => {
    const { page, open, tap, signedIn, school } = help
    await signedIn()
    await open(records)
    const lessons = page.locator('.record .last')
    // Takes the text from 学至 to the end of its line, to recognise the third lesson when it has
    // moved to the top.
    const watched = /学至.*/.exec(await lessons.nth(2).innerText())![0]
    await tap(lessons.nth(2))
    await hearSome(page)
    await school.order({ path: recordsPath, delay: 1500 })
    await page.goBack()
    await expect.poll(() => lessons.first().innerText()).toContain(watched)
  },
)

journey('The chosen year of a package stays on return, until a second tap', async (help) => {
  const { page, open, tap, see, gone, at, signedIn, school } = help
  // The year comes once as a number and once as text, and both have to count as 2026. The place
  // makes the rest unique: course 11101 has 第1门 and 科目1, course 11102 has 第2门 and 科目2.
  const courses = [2026, '2026', '2027'].map((relateYear, place) => ({
    courseId: 11101 + place,
    courseName: `第${place + 1}门`,
    icon: '',
    subjectId: place,
    subjectName: `科目${place + 1}`,
    relateYear,
  }))
  const data = { courseId: 11501, courseName: '两年班', useStatus: 2, courses }
  const shown = () => page.locator('.course .text > .title').allInnerTexts()
  await signedIn()
  await school.order({ path: '/api-pro/school/course/info', body: { code: 200, data } })
  await open(`${meal}?courseId=11501`)
  await tap('筛选')
  await tap('2026')
  await tap('确定')
  await gone('确定')
  // The year leaves the first two courses, and a tap on the heading 科目1 hides the one below it.
  await tap('科目1')
  await expect.poll(shown).toEqual(['第2门'])

  // The return opens the hidden subject again but keeps the year. The total still counts all three
  // courses, whatever the filter shows.
  await comeBack(page)
  await expect.poll(shown).toEqual(['第1门', '第2门'])
  await see('共3个课程')
  await tap('筛选')
  // The second tap takes the year away at once, without 确定.
  await tap('2026')
  await expect.poll(shown).toHaveLength(3)

  // Nothing of this package has been saved on the phone, so the offline view is empty and offers
  // no lesson to continue.
  await open(`${meal}?courseId=11501&isComeDownload=1`)
  await at(meal)
  await see('共0个课程')
  await gone(/继续播放/)
})

journey('From the offline cache a package lists only what has been saved of it', async (help) => {
  const { page, open, tap, see, gone, at, signedIn } = help
  await signedIn()
  await open(`${meal}?courseId=11501`)
  await tap(page.getByRole('button', { name: /设施操作精讲/ }))
  await tap('下载视频')
  await see('全部下载')
  await download(help, '考试大纲与分值分布')

  await open(cachePage)
  // Opened from the cache page, the package must leave out the courses of which no lesson was
  // downloaded.
  await tap(/^已学\d+%$/)
  await at(meal)
  await see('共1个课程')
  await see('设施操作精讲')
  await gone(/基础知识精讲/)
})

journey('A package is only for its owner', async (help) => {
  const { page, open, at, signedIn } = help
  await open(`${meal}?courseId=11501`)
  await at(loginPage)
  // Going back from the sign-in must not lead to the package again, which would only send the
  // guest to the sign-in once more.
  await page.goBack()
  await at('/views/homes/home/home')

  // This member is signed in but does not own the package, so they get the page that describes the
  // course.
  await signedIn('xinren')
  await open(`${meal}?courseId=11501`)
  await at('/packages/course/views/courseInfo/courseInfo')
})

journey('Lecture records keep their pages during a visit to a course’s chapters', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  // Joins the page numbers in the order of the requests. Two pages give "1,2", and a return that
  // reloads both gives "1,2,1,2". If a late record interrupts that reload after its first page,
  // the result is "1,2,1,1,2".
  const asked = async () =>
    (await school.requests('/api-pro/school/member/videoLog/queryVideoLog'))
      .map(({ query }) => query.pageNum)
      .join()
  const cards = page.locator('.record')
  await signedIn()
  await open(records)
  // Bringing the tenth card into view loads the second page, which makes 13 cards in all.
  await cards.nth(9).scrollIntoViewIfNeeded()
  await expect.poll(() => cards.count()).toBe(13)
  const days = await page.locator('h2').allInnerTexts()
  // A day whose records are spread over both pages must have one heading, so removing duplicates
  // may not change the list.
  expect(days).toEqual([...new Set(days)])

  await tap(page.getByText('查看听课明细').first())
  await tap('已学37%')
  await playsAt(page, 1110121, 40)
  await page.goBack()
  await see('听课记录明细')
  await page.goBack()
  // The lesson's own record may only arrive now, and starts the reload again.
  await expect.poll(asked).toMatch(/^1,2(,1(,2)?)?,1,2$/)
  // The reload has to bring back both pages, not just the first.
  expect(await cards.count()).toBe(13)

  await tap('全部')
  await tap(subjectTile(page, '设施操作'))
  await at(records)
  await see('已学66%')
  await expect.poll(() => cards.count()).toBe(1)
})
