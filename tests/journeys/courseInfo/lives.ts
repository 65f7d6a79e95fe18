/*
 * Browser journeys on the course page about live rooms: when a room opens, which year's version
 * supplies it, and how taps, slow answers and returns to the page affect it. An order placed with
 * `school.order` replaces an answer of the school, and `hold` keeps a request back until the
 * function it returned is called, so a journey decides for itself what arrives late. Results are
 * read from the address, the video and the requests that reached the school.
 */
import { comeBack } from '../../browser/comeBack'
import { hold, nextAnswer } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { coursePage, courseInfoPath } from '../../browser/steps/coursePage'
import { callsOf, roomPage } from '../../browser/steps/liveClass'
import { playing } from '../../browser/steps/video'

/** This year's version of a course that also has last year's. */
const versionWith = (chapters: object[], courseId = 11106) => ({
  path: courseInfoPath,
  body: { code: 200, data: { courseId, courseName: '直播班', useStatus: 2, chapters } },
  times: 1,
})
/**
 * `liveStatus` is left out because it differs by journey: 1 for the live that is running, 3 for
 * last year's room.
 */
const live = { chapterId: 1, chapterName: '答疑', type: 3, liveNo: 1 }

journey('A running live is not replaced by last year’s version', async (help) => {
  const { signedIn, open, see, school } = help
  await signedIn()
  await school.order(versionWith([{ ...live, liveStatus: 1 }]))
  await open(`${coursePage}?id=11106&tabIndex=1`)
  await see('购买当前版课程送以往版课程')
  await see('进入直播间')
  // A second request would mean that the page went on to ask for last year's version.
  expect(await school.requests(courseInfoPath)).toHaveLength(1)
})

journey('Last year’s room does not open without a tap', async (help) => {
  const { page, signedIn, open, see, school } = help
  await signedIn()
  await school.order(versionWith([]))
  // Each order answers one request, so the empty version goes to the first and last year's, 11176,
  // to the second.
  await school.order(versionWith([{ ...live, liveStatus: 3 }], 11176))
  // The wait has to begin before the page opens, or the answer could come unnoticed.
  const records = nextAnswer(page, /getLogByCourseId.*11176/)
  await open(`${coursePage}?id=11106&tabIndex=1`)
  await records
  expect(page.url()).toContain(coursePage)
  await see('答疑')
})

journey('A claimed course that has no lessons yet still leads to last year’s', async (help) => {
  const { page, signedIn, open, tap, see, school } = help
  const data = { courseId: 11106, courseName: '公开课', isFreeGet: 1, useStatus: 0, chapters: [] }
  const asking = { courseId: 11106 }
  const lastYears = async () =>
    (await school.requests(courseInfoPath)).filter(({ query }) => query.courseId === '11176').length
  await signedIn('xinren')
  // `asking` limits this to 11106, so 11176 keeps its usual answer. There is no `times`, as the
  // course is still empty after the claim.
  await school.order({ path: courseInfoPath, asking, body: { code: 200, data } })
  await school.order({
    path: '/api-pro/school/member/addFreeOrder',
    body: { code: 200, data: { status: 1 } },
  })
  await open(`${coursePage}?id=11106&tabIndex=1`)
  await see('基本概念与常用术语')
  await tap('免费领课')
  await see('领课成功')
  // Last year's version is loaded once on opening and once more after the claim, which makes 2.
  await expect.poll(lastYears).toBe(2)
  await page.getByRole('tabpanel').getByText('基本概念与常用术语').waitFor()
})

journey('The room of a class does not open over a lesson tapped after it', async (help) => {
  const { page, signedIn, open, tap, at } = help
  await signedIn()
  await open(`${coursePage}?id=11201&tabIndex=1`)
  const letThrough = await hold(page, '/demo/live/rooms')
  await tap('进入直播间')
  await tap('课前预习：本讲要点')
  await playing(page, 0)
  await letThrough()
  // Playback up to second 2 gives the late answer time to open the room, if it still could, before
  // the address is checked.
  await playing(page, 2)
  await at(coursePage)
})

journey('Impatient taps log a learner in to a class once', async (help) => {
  const { page, signedIn, open, tap, tapTwice, at } = help
  await signedIn()
  await open(`${coursePage}?id=11201&tabIndex=1`)
  const letThrough = await hold(page, '/demo/live/rooms')
  await tapTwice('进入直播间', 700)
  await tap('课前预习：本讲要点')
  await playing(page, 0)
  // Here the class is the last thing tapped, so its room must open in spite of the lesson in
  // between.
  await tap('进入直播间')
  await letThrough()
  await at(roomPage)
  expect(await callsOf(page, 'init')).toHaveLength(1)
})

journey('Neither a class nor a lesson waits long for the learning records', async (help) => {
  const { page, signedIn, open, tap, at } = help
  await signedIn()
  const letThrough = await hold(page, /getLogByCourseId/)
  await open(`${coursePage}?id=11201&tabIndex=1`)
  await tap('进入直播间')
  await at(roomPage)
  await page.goBack()
  await tap('课前预习：本讲要点')
  await playing(page, 2)
  await letThrough()
  // The records arrive during playback. Going on from 2 to 3 shows that they neither stop the
  // lesson nor move it.
  await playing(page, 3)
})

journey('A return to a page with a class ahead loads its record once', async (help) => {
  const { page, signedIn, open, see, school } = help
  await signedIn()
  await open(`${coursePage}?id=11201&tabIndex=1`)
  await see('进入直播间')
  // This empties the list of requests, so that the count below starts with the return.
  await school.reset()
  const answer = nextAnswer(page, /course\/info/)
  await comeBack(page)
  await answer
  // Time enough for another request.
  await page.waitForTimeout(2000)
  expect(await school.requests(courseInfoPath)).toHaveLength(1)
})
