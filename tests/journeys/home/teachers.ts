/*
 * Two journeys cover the teachers' page. One goes from the list through a teacher to the courses
 * and back, and checks that the list has not moved. The other gives the page its teachers through
 * remembered state instead of a request.
 */
import { expect, journey } from '../../browser/journey'

const pages = '/packages/home/pages'
const team = `${pages}/teacherTeam/teacherTeam`

journey('A learner gets to know a teacher and returns to the same place', async (help) => {
  const { page, open, tap, see, at, school } = help
  // On so small a screen the teacher has to be scrolled to, which gives the list a place to lose.
  await page.setViewportSize({ width: 320, height: 480 })
  await open(team)
  const teacher = page.locator(`[data-page="${team.slice(1)}"] .teacher`, { hasText: '陆一鸣' })
  await teacher.scrollIntoViewIfNeeded()
  // The box is relative to the viewport, so it is equal later only if the scroll position is too.
  const before = await teacher.boundingBox()
  // The first request fails once, which brings up the button to load again.
  await school.order({ path: '/api-pro/school/teacher/info', body: { code: 500 }, times: 1 })
  await tap(teacher)
  await at(`${pages}/teacherInfo/teacherInfo`)
  await tap('重新加载')
  await see('长期参与题库编写，对命题思路有独到理解。')
  await tap('更多课程')
  await at(`${pages}/teacherCourses/teacherCourses`)
  await see('名师陆一鸣的相关课程和直播')
  await see('精讲班')

  await page.goBack()
  await at(`${pages}/teacherInfo/teacherInfo`)
  await page.goBack()
  await at(team)
  expect(await teacher.boundingBox()).toEqual(before)
})

journey('The teachers of a course are those that its page passes on', async (help) => {
  const { open, remember, tap, see, at, school } = help
  const teacher = { teacherId: 301, teacherName: '周敏', teacherDesc: '十二年一线教学经验' }
  await remember({ startFlag: true, moreTeachers: [teacher] })
  await open(`${team}?type=1`)
  await see('查看更多授课老师')
  await tap('十二年一线教学经验')
  // The tap on this teacher leads nowhere, so the learner is still on the same page.
  await at(team)
  expect(await school.requests('/api-pro/school/teacher/')).toEqual([])
})
