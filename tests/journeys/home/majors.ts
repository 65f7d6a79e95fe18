/*
 * Covers the page where majors are picked, and what follows from a choice: favourites, regions,
 * subjects and the courses that are asked for. Guests collect several majors and then start, while
 * a signed-in member with favourites switches with one tap. Checks often read the latest recorded
 * query, and waits for a request or an answer are set up before the step that causes it.
 */
import { changeAnswers } from '../../browser/changeAnswers'
import { comeBack } from '../../browser/comeBack'
import { hold, nextAnswer } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'
import { subjectPage } from '../../browser/steps/bank'

const majors = '/packages/course/views/majors/newMajors'
const home = '/views/homes/home/home'
const favourites = '/api-pro/school/member/major/list'
const homeCourses = '/api-pro/school/course/tops'

journey('A guest picks majors and starts with the first', async (help) => {
  const { open, tap, see, at, school } = help
  await open(majors)
  await tap('立即开始学习')
  await see('请选择意向考试')
  await tap('健康养老')
  await tap('心理咨询师')
  await tap('健康管理师')
  await tap('公共营养师')
  // A second tap takes 心理咨询师 out again. With 一级消防工程师 added below, 健康管理师, 公共营养师 and that one make
  // the three counted at the end.
  await tap('心理咨询师')

  // Looking at the regions and at another category keeps all chosen majors.
  await tap('自考')
  await tap('选择地区')
  await tap('返回')
  await tap('职业考试')
  await tap('消防工程')
  await tap('一级消防工程师')
  // Drops earlier requests, so that the last one for courses can only come from the start with the
  // chosen major.
  await school.reset()
  await tap('立即开始学习')

  await at(home)
  await expect
    .poll(async () => (await school.requests(homeCourses)).at(-1)?.query)
    .toMatchObject({
      majorId: '21',
      specialtyId: '21',
    })
  await open(majors)
  await see('已选考试意向(3)')
})

journey(
  'A first choice counts at once, and overwrites nothing from another phone',
  async (help) => {
    const { page, open, tap, see, at, signedIn } = help
    // The phone begins without favourites, although the school has some for this member.
    await signedIn('xiaoman', { favorMajors: [] })
    const letThrough = await hold(page, favourites)
    await open(majors)
    await tap('健康养老')
    await tap('公共营养师')
    const asked = page.waitForRequest(/major\/list/)
    await tap('立即开始学习')
    await at(home)
    await asked
    // The favourites are still held, and yet the home tab must not show a loader.
    expect(await page.locator('.small-loader').count()).toBe(0)

    // The save can follow as soon as the list is let through, so the wait for its answer is set up
    // first.
    const told = nextAnswer(page, /choseMultIntentionMajor/)
    await letThrough()
    await told
    await open(majors)
    // The school's four favourites and the new 公共营养师 make five. Sending the phone's own list alone
    // would have left one.
    await see('已选考试意向(5)')
  },
)

journey('Favourites that fail to load keep no self-study learner on the page', async (help) => {
  const { open, tap, at, signedIn, school } = help
  await signedIn('zixue', { favorMajors: [] })
  // Without an answer the page cannot know the favourites, and closing it must still lead home.
  await school.order({ path: favourites, status: 500 })
  await open(`${majors}?active=2`)
  await tap('关闭')
  await at(home)
})

journey('A member changes the major with one tap', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  await signedIn()
  await open(majors)
  await see('已选考试意向(4)')
  await tap('健康养老')
  await tap('公共营养师')
  await at(home)
  await expect
    .poll(async () => (await school.requests('/api-pro/school/member/choseMajor'))[0]?.body)
    .toContain('24')
  await expect
    .poll(async () => (await school.requests(homeCourses)).at(-1)?.query.majorId)
    .toBe('24')

  await open(majors)
  await see('已选考试意向(5)')
  await tap('编辑')
  // Refuses the save once. The deleted major then has to be back in the count of five, and the
  // second attempt succeeds.
  await school.order({
    path: '/api-pro/school/member/choseMultIntentionMajor',
    body: { code: 500, msg: '暂时不能保存' },
    times: 1,
  })
  await tap('删除心理咨询师')
  await see('暂时不能保存')
  await see('已选考试意向(5)')
  const saved = nextAnswer(page, /choseMultIntentionMajor/)
  await tap('删除心理咨询师')
  await see('已选考试意向(4)')
  // Opening a page while the save is under way could cut it off, so its answer is awaited first.
  await saved
  await open(majors)
  await see('已选考试意向(4)')
})

journey('A self-study learner chooses a region and a specialty in it', async (help) => {
  const { open, tap, see, at, school } = help
  await open('/?orgDeptId=707')
  await at(majors)
  // Nothing is chosen yet, so closing asks for a specialty instead of leaving the page.
  await tap('关闭')
  await see('请选择专业')
  await tap('选择地区')
  await tap('广东')
  await at(majors)
  await see('文史类')
  await tap('高起专')
  await tap('护理学')
  await tap('立即开始学习')

  await at(home)
  // Compares two requests with each other instead of a fixed id: subjects and courses have to be
  // asked for the same region category.
  const [subjects] = await school.requests('/api-pro/school/org/zk/getZkSubject')
  await expect
    .poll(async () => (await school.requests('/api-pro/school/course/zk/tops')).at(-1)?.query)
    .toMatchObject({ regionCategoryId: subjects!.query.regionCategoryId })

  await open(`${majors}?active=2`)
  await see('已选考试意向(1)')
  await tap('关闭')
  await at(home)
})

journey('The subjects follow the major', async (help) => {
  const { page, open, tap, see, gone, at, signedIn } = help
  const chosen = page.locator('[data-page]:not(.covered) [aria-pressed=true]')

  await signedIn()
  await open(`${subjectPage}?commonly=1`)
  await see('已开课科目')
  // allInnerTexts does not wait, so the text above has to be on screen first.
  expect(await chosen.allInnerTexts()).toEqual(['全部'])
  await tap('消防设施操作员')
  await tap('健康养老')
  await tap('养老护理员')
  await at(subjectPage)
  await see('生活照护')
  await gone('消防法规')
  await tap('康复服务')

  // Opens the page afresh to show that the chosen subject is kept.
  await open(`${subjectPage}?commonly=1`)
  await see('康复服务')
  expect(await chosen.allInnerTexts()).toEqual(['康复服务'])
})

journey('A subject that the school drops hides no courses', async (help) => {
  const { page, open, tap, see, signedIn, school } = help
  const courses = '/api-pro/school/course/list'
  const asked = async () => (await school.requests(courses)).at(-1)?.query.subjectId
  await signedIn('xiaoman', { curSubjectId: 1107 })
  await open('/packages/home/pages/courses/courses?type=5')
  await see('消防法规')
  await expect.poll(asked).toBe('1107')

  // Takes subject 1107 out of every list in the answer and passes other values on unchanged.
  await changeAnswers(page, '/getOrgInfo', (_name, value) =>
    Array.isArray(value) ? value.filter((one) => one.value !== 1107) : value,
  )
  await comeBack(page)
  await see('全部')
  // A missing subjectId asks for the courses of all subjects. With the dropped 1107 still in the
  // query, the list could stay empty.
  await expect.poll(asked).toBeUndefined()
  await open()
  await tap('选课')
  await see('辅导方案')
  await expect.poll(asked).toBeUndefined()
})
