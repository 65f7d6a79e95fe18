/*
 * Refuses one request at a time and checks that the page admits the gap instead of showing a zero
 * or an empty state as fact. Each row of the table is one round: the refusal is ordered, the page
 * opened, and its text compared with what may and may not appear.
 */
import { expect, journey } from '../../browser/journey'
import { topPage } from '../../browser/onPage'
import { bankTab } from '../../browser/steps/bank'

const exam = '/api-pro/exam'
const member = '/api-pro/school/member'
const views = '/packages/me/views'

/** The page, the refused request, what the page then shows, and a text that would be untrue. */
const refusals: [string, string, string | RegExp, RegExp][] = [
  [bankTab, `${exam}/timing/byType`, '服务繁忙', /去考试/],
  [bankTab, `${exam}/everyday/getData`, '加载失败', /打卡0天|已有0人|去打卡/],
  [bankTab, `${exam}/know/KnowledgeRecord`, '服务繁忙', /已学0题/],
  ['/packages/exam/timingExamList/timingExamList', `${exam}/timing/num`, '全部', /\(0\)/],
  ['/packages/exam/error/error', `${exam}/user/getMyQuestionPage`, '服务繁忙', /\(0\)/],
  [`${views}/myCourse/myCourse`, `${member}/videoLog/statistics`, '--', /0\.0/],
  [
    `${views}/myCourse/mealInfo/mealInfo?courseId=11501`,
    `${member}/video/summary`,
    '服务繁忙',
    /未学习/,
  ],
  [
    `${views}/lectureRecord/lectureRecordList/lectureRecordList?courseId=11101`,
    `${member}/videoLog/getLogByCourseId`,
    '加载失败',
    /未学习/,
  ],
]

journey('A refused load does not show as a real value', async (help) => {
  const { page, open, see, signedIn, school } = help
  await signedIn()
  for (const [address, path, shown, untrue] of refusals) {
    // Ends the refusal of the previous row, so that a page lacks only the answer under test.
    await school.reset()
    // The refusal stands in the body, as code 500 with a message, which some pages show and others
    // replace by their own text.
    await school.order({ path, body: { code: 500, msg: '服务繁忙' } })
    // The wait for the response starts together with the opening, since an answer that came first
    // would be missed.
    await Promise.all([page.waitForResponse((call) => call.url().includes(path)), open(address)])
    await see(shown)
    // Reads only the page on top, as one beneath it could contain the same words. The path names
    // the failing row in the report.
    expect(await topPage(page).textContent(), path).not.toMatch(untrue)
  }
})
