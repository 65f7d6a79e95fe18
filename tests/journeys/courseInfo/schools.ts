/*
 * Journeys through the course page under different schools, chosen with `orgDeptId` in the
 * address, and through its failed loads. They check which buttons a school's settings leave, when
 * a guest is sent to the login page, and where the learner lands after signing in, retrying or
 * going back.
 */
import { coursePage, courseInfoPath, refusal } from '../../browser/steps/coursePage'
import { passFor } from '../../browser/devices'
import { expect, journey } from '../../browser/journey'
import { playsAt } from '../../browser/steps/lesson'
import { loginPage, signIn } from '../../browser/steps/signIn'

const playUrls = '/api-pro/school/course/video/playUrls'

journey('A school without online payment refers to its service, on an iPhone too', async (help) => {
  const { page, open, tap, see, gone, school } = help
  await passFor(page, 'iPhone')
  await open(`${coursePage}?id=11502&orgDeptId=709`)
  await see('联系客服')
  await gone('客服')
  await tap('联系客服')
  await see('xuexi-709')

  // The school's contact must appear even when the shop's details fail to load.
  await school.order({ path: '/api-shop/front/product/detail', body: { code: 500 } })
  await open(`${coursePage}?id=11502&orgDeptId=709`)
  await tap('联系客服')
  await see('xuexi-709')

  await open(`${coursePage}?id=11101&isAudition=1`)
  await tap('咨询')
  await see('咨询客服')
  await gone('分享')
})

journey('In store review only what the shop sells has a button', async ({ open, see, gone }) => {
  await open(`${coursePage}?id=11101&orgDeptId=708`)
  await see('立即报名')
  await open(`${coursePage}?id=11151&orgDeptId=708`)
  await see('分享')
  await gone('免费领课')
})

journey('A school may want a sign-in for auditions, or have none', async (help) => {
  const { page, open, tap, at, school } = help
  await open(`${coursePage}?id=11101&tabIndex=1&orgDeptId=711`)
  await tap('考试大纲与分值分布')
  // The tap has already waited for the list of chapters, so a count of 0 is not merely an early
  // look.
  expect(await page.getByRole('tabpanel').getByText('试听').count()).toBe(0)

  await open(`${coursePage}?id=11101&tabIndex=1&orgDeptId=710`)
  await tap('考试大纲与分值分布')
  await at(loginPage)
  await open(`${coursePage}?id=11101&orgDeptId=710`)
  await tap('开始播放')
  await at(loginPage)
  // Requests are counted from the start of the journey, so this covers the tap at school 711 as
  // well.
  expect(await school.requests(playUrls)).toEqual([])

  await signIn(help, 'xinren')
  await at(coursePage)
  await playsAt(page, 1110111, 0)
  // Going back leads home and not to the login page, which must therefore leave no entry in the
  // history.
  await page.goBack()
  await at('/views/homes/home/home')
})

journey('A course that needs a sign-in asks once, and loads after it', async (help) => {
  const { page, open, tap, see, at, school } = help
  await school.order({ path: courseInfoPath, status: 401 })
  await open(`${coursePage}?id=11101`)
  await at(loginPage)
  // The course is still refused here, yet the return must not lead straight to the login page
  // again. Only the tap on the retry button asks a second time.
  await page.goBack()
  await at(coursePage)
  await tap('重新加载')
  await at(loginPage)
  await school.reset()
  await signIn(help)
  await see('去学习')
})

journey('A course that fails to load can be retried, or left', async (help) => {
  const { open, tap, see, at, school } = help
  await school.order(refusal('系统繁忙'))
  await open(`${coursePage}?id=11101`)
  await see('系统繁忙')
  // The page does not retry by itself; the next request comes from the tap.
  expect(await school.requests(courseInfoPath)).toHaveLength(1)
  await tap('重新加载')
  await see('立即报名')

  // The id is the text "undefined", as in a link built from a missing value.
  await open(`${coursePage}?id=undefined`)
  await see('课程不存在')
  await tap('返回')
  await at('/views/homes/home/home')
})
