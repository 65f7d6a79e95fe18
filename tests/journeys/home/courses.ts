/*
 * Walks through the course catalogue and the list of lives as a guest, a member and a self-study
 * member. A journey sets up the sign-in and any held or replaced answers before it opens a page,
 * so that the first request already meets them. It then taps its way on and checks the texts on
 * screen, or the queries that the school has recorded.
 */
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { subjectPage } from '../../browser/steps/bank'
import { coursePage } from '../../browser/steps/coursePage'

const catalogue = '/packages/home/pages/courses/courses'
const courseList = '/api-pro/school/course/list'

journey('The catalogue shows one type and one subject, down to its end', async (help) => {
  const { page, open, tap, see, gone, at, signedIn, school } = help
  await signedIn()
  await open(`${catalogue}?type=5`)
  await see('推荐套餐')
  await tap('精选课堂')
  await see('基础知识精讲')
  const course = page.getByRole('button', { name: '报名试听' })
  // Hovering scrolls the last button into view, which brings the next page of the list. isVisible
  // answers at once without waiting, so the loop goes on until the closing text is there.
  while (!(await page.getByText('没有更多了').isVisible())) await course.last().hover()
  await see('火灾报警系统精讲')
  expect(await course.count()).toBe(10)

  // Forgets the requests so far, so that the list read below holds only what the change of subject
  // causes.
  await school.reset()
  await tap(page.getByRole('button', { name: '全部' }))
  await at(subjectPage)
  await tap(page.getByRole('button', { name: '消防法规', exact: true }).last())
  await at(catalogue)
  await gone('基础知识精讲')
  await see('消防法规精讲')
  // The empty rest proves that one choice of subject asks once, starting again at page 1 although
  // the earlier list was scrolled to its end.
  const [asked, ...more] = await school.requests(courseList)
  expect(asked!.query).toMatchObject({ courseType: '1', subjectId: '1107', pageNum: '1' })
  expect(more).toEqual([])

  await tap(page.getByRole('button', { name: '消防法规精讲' }))
  await at(coursePage)
})

journey('An answer for the previous tab does not mix into the next one', async (help) => {
  const { page, open, tap, see } = help
  // Only the first request is held, the one for the tab that the page opens with. The request for
  // 精选课堂 passes.
  const letThrough = await hold(page, courseList, { times: 1 })
  await open(`${catalogue}?type=5`)
  await tap('精选课堂')
  await see('基础知识精讲')
  await letThrough()
  await see('基础知识精讲')
  expect(await page.getByText('全程通关班').count()).toBe(0)
})

journey('A guest may look at any live, and signs in for the recent ones', async (help) => {
  const { page, open, tap, at } = help
  const lives = '/packages/home/pages/live/live'
  const live = page.getByRole('button', { name: '基础知识考点精讲' })
  // Index 0 shows the recent lives, where a tap sends a guest to the login page. Under 全部直播 the
  // same live leads to its course.
  await open(`${lives}?index=0`)
  await tap(live)
  await at('/packages/shop/pages/users/login/index')
  await page.goBack()
  await at(lives)
  await tap('全部直播')
  await tap(live)
  await at(coursePage)
})

journey('Of two classes of one course, neither stays on the list when it is over', async (help) => {
  const { page, open, see, signedIn, school } = help
  const path = '/api-pro/school/course/selectLatelyLiveList'
  const classes = (...names: [courseId: number, name: string][]) => ({
    code: 200,
    rows: names.map(([courseId, courseName]) => ({ courseId, courseName, liveDateDay: '今天' })),
  })
  await signedIn()
  // The opening uses up the first answer, and the return to the page gets the second.
  await school.order({ path, body: classes([1, '早课'], [1, '晚课'], [2, '答疑']), times: 1 })
  await school.order({ path, body: classes([3, '导学'], [1, '晚课'], [4, '串讲']) })
  await open('/packages/home/pages/live/live')
  await see('早课')
  await comeBack(page)
  await see('导学')
  // 早课 and 晚课 share courseId 1, and the second answer has just one row with it. A list that told
  // rows apart by courseId alone could keep a stale 晚课 beside the new one.
  expect(await page.getByRole('button', { name: /晚课/ }).count()).toBe(1)
})

journey('A self-study member finds the courses of the own specialty and region', async (help) => {
  const { open, see, signedIn, school } = help
  await signedIn('zixue')
  await open(catalogue)
  await see('汉语言文学零基础直达班')
  const [asked] = await school.requests('/api-pro/school/course/zk/list')
  expect(asked!.query).toMatchObject({ specialtyId: '9001', regionCategoryId: '101001' })
})
