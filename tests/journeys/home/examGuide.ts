/*
 * Checks that the exam guide shows news and exam dates that fit the marked tab and the chosen
 * region, even if answers come late or are incomplete. The journeys hold or replace single answers
 * of the school, act in the meantime, and look again once the answer is let through.
 */
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

const guide = '/packages/home/pages/examination/examination'
/**
 * Anchored at both ends, so it fits a whole text such as 距离2027年考试还有 and requires digits for the
 * year.
 */
const countdown = /^距离\d+年考试还有$/
const newsList = '/api-pro/school/org/news/list'

journey('The guide shows the content of the marked tab, however late it arrives', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  await signedIn()
  // Holds the news for tab 1 until those for 政策解读 are on screen, so that the older answer arrives
  // last.
  const letThrough = await hold(page, newsList, { heard: true, times: 1 })
  await open(`${guide}?tab=1`)
  await tap('政策解读')
  await see('持证上岗新规解读')
  await letThrough()
  await see('持证上岗新规解读')
  await gone('成绩复核申请入口已开放')
  // Type 1 comes from the address and type 3 from the tap. The late answer must not lead to a
  // third request.
  const asked = (await school.requests(newsList)).map(({ query }) => query.typeId)
  expect(asked).toEqual(['1', '3'])

  await tap('筛选')
  await tap('补贴申领')
  await tap('确定')
  await see('技能提升补贴申领指南（含各省标准 & 材料清单）')
  await gone('持证上岗新规解读')

  // The dates of one region must not show for another.
  await tap('考试时间')
  await see(countdown)
  // Set only after the countdown shows, so that it catches the request for the new regions and not
  // that of the opening.
  const letDatesThrough = await hold(page, '/api-pro/school/org/getTimeAxis', { times: 1 })
  await tap('新疆')
  await tap('天津')
  await tap('确定')
  await gone(countdown)
  await letDatesThrough()
  await see(countdown)
})

journey('The dates follow the regions, but do not wait for a late list of them', async (help) => {
  const { page, open, see, signedIn } = help
  await signedIn()
  const letThrough = await hold(page, '/api-pro/common/selectDictDataByType')
  await open(`${guide}?tab=a`)
  await see(countdown)
  await letThrough()
  await see('新疆')
  await see(countdown)
})

journey('An exam that is announced without its day has no countdown', async (help) => {
  const { open, see, gone, signedIn, school } = help
  // The row has a year and a sign-up time but no day of the exam, so 3月起 shows while the countdown
  // stays away.
  const data = [{ year: 2027, majorName: '消防设施操作员', signUpTime: '3月起' }]
  await school.order({ path: '/api-pro/school/org/getTimeAxis', body: { code: 200, data } })
  await signedIn()
  await open(`${guide}?tab=a`)
  await see('3月起')
  await gone(countdown)
  await open('/views/exam/home/home')
  await see('定时考试')
  await gone('考试还有')
})

journey('News without types still have a tab', async (help) => {
  const { page, open, see, school } = help
  await school.order({ path: '/api-pro/school/org/news/type', body: { code: 200, data: [] } })
  await open(`${guide}?tab=1`)
  await see('成绩复核申请入口已开放')
  // Even an empty list of types has to leave one marked tab. innerText throws if several tabs are
  // selected.
  expect(await page.getByRole('tab', { selected: true }).innerText()).toBe('资讯')
})
