/*
 * Checks that a page takes in what happened on another device or in another window once the
 * learner returns to it. One journey finishes a lesson on a tablet while the phone is away, and
 * the other changes the member behind an open lesson. Records are counted across both devices, so
 * each step waits for its own before the next begins.
 */
import { comeBack, goAway } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'
import { playPage, playsAt, recordsSent, windToEnd } from '../../browser/steps/lesson'
import { videoState } from '../../browser/steps/video'
import { coursePage } from '../../browser/steps/coursePage'
import { changeMember } from '../../browser/steps/signIn'

const course = `${playPage}?id=11101`

journey('A lesson that was finished on the tablet stays finished on the phone', async (phone) => {
  const { page, school } = phone
  await phone.signedIn()
  await phone.open(course)
  await playsAt(page, 1110121, 46)
  await goAway(page)
  await recordsSent(school, 1)

  const tablet = await phone.anotherDevice()
  await tablet.signedIn()
  await tablet.open(course)
  await playsAt(tablet.page, 1110121, 46)
  await windToEnd(tablet.page)
  await playsAt(tablet.page, 1110122, 0)
  await recordsSent(school, 2)
  const lesson = { hasText: '基本概念与常用术语' }
  // The lesson is matched both as the current one and as a button, since it has moved from one to
  // the other on the tablet.
  const share = (on: typeof page) =>
    on.locator('[aria-current], button').filter(lesson).getByText(/^已学/).first().innerText()
  await expect.poll(() => share(tablet.page)).toBe('已学100%')

  await comeBack(page)
  await expect.poll(() => share(page)).toBe('已学100%')
  // The phone learns of the 100% but plays on from its own place instead of jumping to the end.
  await playsAt(page, 1110121, (await videoState(page)).second + 1.5)
  await goAway(page)
  // The phone is still far from the end, yet its record says 120, so the finished lesson is not
  // set back.
  expect((await recordsSent(school, 3)).at(-1)).toMatchObject({ moduleId: 1110121, playTime: 120 })
})

journey('A member who signs in on another member’s lesson has to own it too', async (help) => {
  const { page, see, tap, at, school } = help
  await help.signedIn()
  await help.open('/views/study/study')
  await tap(page.getByRole('button', { name: /基础知识精讲/ }).first())
  await at(playPage)
  expect(page.url()).toContain('canplay=1')
  await playsAt(page, 1110121, 45)

  const other = await help.anotherWindow()
  await other.open('/views/me/me')
  await changeMember(other, 'xinren')
  // Forgets the first member's requests, among them v1110121, which the last check would otherwise
  // find.
  await school.reset()
  await comeBack(page)
  await at(coursePage)
  await see('立即报名')
  const played = await school.requests('/api-pro/school/course/video/playUrls')
  expect(played.map(({ query }) => query.videoId)).not.toContain('v1110121')
})
