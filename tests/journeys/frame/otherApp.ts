/*
 * Makes a choice on one page after another, leaves for another app and returns, and checks that
 * the choice is still there. The steps share one signed-in browser page, so their order matters.
 * The last steps show the contrast: moving between the app's own tabs does forget the choices.
 */
import { comeBack } from '../../browser/comeBack'
import { journey } from '../../browser/journey'

const exam = '/packages/exam'

journey('A look at another app changes nothing that was chosen', async (help) => {
  const { page, open, tap, see, gone, signedIn } = help
  // The year is taken from the clock. In 2025, say, the filter is set to 2024 and the paper of
  // 2025 has to disappear.
  const year = new Date().getFullYear()
  /** The page loads again, too. */
  const lookAway = async () => {
    await comeBack(page)
    // The text looked for is often there already, so a check made at once could pass before a
    // reload has changed the page.
    await page.waitForTimeout(1000)
  }
  await signedIn()
  await open('/pages/order_addcart/order_addcart')
  await tap(page.locator('article').first().getByRole('checkbox'))
  await see('全选(21)')
  await lookAway()
  await see('全选(21)')

  await open(`${exam}/history/history?type=3&curSubjectId=1101&curSubjectName=基础知识`)
  await tap('筛选')
  await tap(page.getByRole('radio', { name: String(year - 1) }))
  await tap('确定')
  await gone(`${year}年《基础知识》真题及解析（A卷）`)
  await lookAway()
  await gone(`${year}年《基础知识》真题及解析（A卷）`)

  await open(`${exam}/chapter/chapter?curSubjectId=1103&curSubjectName=设施保养`)
  await tap(/^第一章/)
  await see(/^第一节/)
  await lookAway()
  await see(/^第一节/)

  await open('/packages/course/views/pagesCourse/pagesCourse')
  await tap('历年真题')
  await see(/考前三页纸/)
  await lookAway()
  await see(/考前三页纸/)

  await open('/views/study/study')
  await tap('学习数据')
  await tap('上一周')
  await lookAway()
  // The button for the next week serves as the sign that an earlier week is shown. It is expected
  // to be hidden again once the current week is back.
  await page.getByLabel('下一周').waitFor()
  await tap('选课')
  await tap('考前冲刺班')
  await lookAway()
  await see('冲刺联报')

  // A return from another page is different.
  await tap('学习')
  await page.getByLabel('下一周').waitFor({ state: 'hidden' })
  await tap('选课')
  await gone('冲刺联报')
})
