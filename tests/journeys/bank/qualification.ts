/*
 * Fills in the form that tells a learner whether she may sit an exam, and follows it to the
 * result. A label ending in 请选择 marks a field without an answer, so its return proves that the
 * form has been emptied.
 */
import { comeBack } from '../../browser/comeBack'
import { expect, journey } from '../../browser/journey'

const query = '/packages/exam/examQualifications/examQualifications'
const result = '/packages/exam/queryMatching/queryMatching'

journey('A learner finds out that she may sit the exam', async (help) => {
  const { page, open, tap, see, gone, fill, at, signedIn, school } = help
  // The clock is installed before the page opens, so that the timer of the search can be run
  // forward later.
  await page.clock.install()
  await signedIn()
  await open(query)
  await tap('最高学历：请选择')
  await tap('本科')
  await tap('点击查询')
  await see('请选择所学专业')

  await tap('所学专业：请选择')
  await fill('快速搜索', '消防')
  // Waiting for the index to shrink to X makes sure that the first search has taken effect before
  // the next one is typed.
  await expect.poll(() => page.getByLabel('首字母').innerText()).toBe('X')
  await fill('快速搜索', '消防工')
  await tap('消防工程')
  // The pending search must not filter the next list.
  await tap('相关工作年限：请选择')
  await page.clock.runFor(1500)
  await tap('满4年')
  await tap('年龄：请选择')
  await tap('已满18周岁')

  await comeBack(page)
  // The second request comes from the return to the app. The query after it shows that the answers
  // outlast this reload.
  await expect.poll(() => school.requests('/api-pro/exam/project/getProject')).toHaveLength(2)
  await tap('点击查询')
  await at(result)
  await see('你符合消防设施操作员报名条件，快去报名吧！')
  await gone(/报考须年满/)
  await tap(page.getByText('重新查询').first())
  await page.getByLabel('最高学历：请选择').waitFor()
})

journey('Another exam begins without the answers for the former one', async (help) => {
  const { page, open, tap, see, at, signedIn } = help
  await signedIn()
  await open(query)
  await tap('最高学历：请选择')
  await tap('本科')
  await tap('切换考试')
  await tap(page.getByText('一级消防工程师').last())
  await at(query)
  await see('一级消防工程师')
  await page.getByLabel('最高学历：请选择').waitFor()
})

journey('The result page without a result leads to a query', async ({ open, tap, see, at }) => {
  await open(result)
  await see('暂无数据')
  await tap('重新查询')
  await at(query)
})
