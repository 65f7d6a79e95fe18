/*
 * Walks through the chapter tree, the past papers and the lists of a self-study member, and checks
 * how progress, filters and the chosen subject carry over between pages. The evidence is the
 * visible text, the query of the open page and the requests recorded by `school`. A `startAnswer`
 * request without an `id` is counted as a new start, so filtering for those tells a fresh attempt
 * from a continued one. Where a list must show new progress, the journey first polls until the
 * answer has been sent, and then leaves the questions.
 */
import { changeAnswers } from '../../browser/changeAnswers'
import { queryOf, topPage } from '../../browser/onPage'
import { answering, examBegin, examInfo, sentTo } from '../../browser/steps/answering'
import { bankTab, buttonOf, subjectPage, subjectTile } from '../../browser/steps/bank'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

const chapters = '/packages/exam/chapter/chapter?curSubjectId=1103&curSubjectName=设施保养'
const knowList = '/api-pro/exam/know/getKnowList'
const paperList = '/api-pro/exam/paper/getPaperList'

journey('A point of a chapter starts once, shows its progress and continues', async (help) => {
  const { page, open, tap, see, gone, at, signedIn, school } = help
  const point = '基本概念：识记要点'
  // The tree is folded again after a return from the questions, so this runs twice. The chapter
  // has to come first, as the section appears inside it.
  async function unfold() {
    await tap(/^第一章/)
    await tap(/^第一节/)
  }
  await signedIn()
  await open(chapters)
  await unfold()
  await school.order({ path: '/api-pro/exam/paper/startAnswer', delay: 400, times: 1 })
  // Both clicks run in one script call, so the page cannot render between them. The delayed start
  // keeps the first request open meanwhile.
  await buttonOf(page, point, '做题').evaluate((button: HTMLElement) => {
    button.click()
    button.click()
  })
  await at(examBegin)
  const { answerId } = queryOf(page)
  await answering(help).choose('探测器至墙壁、梁边')
  await expect.poll(async () => (await sentTo(school, 'paper/addAnswerLog')).length).toBe(1)
  await tap('返回')

  // One right answer out of the 60 questions of the chapter: 1 / 60 = 1.67%.
  await see('正确率1.67%')
  await gone(point)
  await unfold()
  await tap(buttonOf(page, point, '继续'))
  await at(examBegin)
  expect(queryOf(page)).toMatchObject({ examType: 'chapter', knowledgeId: '1103111', answerId })
  // Matching against an array also fixes its length: neither the second click nor 继续 may have
  // started another attempt.
  const starts = (await sentTo(school, 'paper/startAnswer')).filter(({ id }) => !id)
  expect(starts).toMatchObject([{ paperId: 1103111, paperType: 1, subjectId: '1103' }])
})

journey(
  'A section that is answered point by point counts as begun, and opening it loses nothing',
  async (help) => {
    const { page, open, tap, see, at, signedIn, school } = help
    const openIn = (row: RegExp) => tap(buttonOf(page, row, '做题'))
    await signedIn()
    await open(chapters)
    await tap(/^第一章/)
    await tap(/^第一节/)
    await openIn(/^基本概念：识记要点/)
    await answering(help).choose('探测器至墙壁、梁边')
    await expect.poll(async () => (await sentTo(school, 'paper/addAnswerLog')).length).toBe(1)
    await tap('返回')
    await see('1/60')

    await tap(/^第一章/)
    // The one answer given in the point counts for its section as well, hence 1/20 here and 1/60
    // for the chapter. The row is awaited again at the end to show that opening the section kept
    // that answer.
    await openIn(/^第一节.*1\/20/)
    await answering(help).isAt(1)
    await tap('返回')
    await at('/packages/exam/chapter/chapter')
    await tap(/^第一章/)
    await buttonOf(page, /^第一节.*1\/20/, '做题').waitFor()
  },
)

journey('The drawer waits for 确定, and a new tree ignores late children', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  const year = String(new Date().getFullYear() - 1)
  const chip = page.getByRole('radio', { name: year })
  await signedIn()
  await open(chapters)
  await see('0/60')
  await tap('筛选')
  await tap(chip)
  // This tap lands outside the drawer and closes it without 确定, so the count stays at 0/60 and the
  // chip is unchecked when the drawer opens again.
  await page.touchscreen.tap(20, 500)
  await gone('确定')
  await see('0/60')

  // The held request is the one for the children of the first chapter in the unfiltered tree. The
  // filter then loads a new tree, recognisable by 0/6, before those children arrive, and they must
  // not appear in it.
  const letThrough = await hold(page, knowList, { times: 1 })
  await tap(/^第一章/)
  await tap('筛选')
  expect(await chip.getAttribute('aria-checked')).toBe('false')
  await tap(chip)
  await tap('确定')
  await see('0/6')
  await letThrough()
  await tap(/^第二章/)
  await see('第一节 核心理论')
  await gone('第一节 基本概念')
  expect((await school.requests(knowList)).at(-1)!.query.year).toBe(year)

  // The year also reaches the questions: the section with 0/2 opens as 1/2.
  await tap(buttonOf(page, /^第一节 核心理论0\/2/, '做题'))
  await answering(help).slide.getByText('1/2').waitFor()
})

journey(
  'A subject that has got a new id is chosen again, and each one shows all years',
  async (help) => {
    const { page, open, tap, see, at, signedIn, school } = help
    // The remembered subject comes back with the id 1199. The tab then offers no 上次练习到, and 开始练习
    // leads to the choice of a subject.
    await changeAnswers(page, '/know/KnowledgeRecord/*', (name, value) =>
      name === 'subjectId' ? 1199 : value,
    )
    await signedIn()
    await open(bankTab)
    await see('开始练习')
    expect(await topPage(page).getByText('上次练习到').count()).toBe(0)
    await tap('开始练习')
    await at(subjectPage)
    await tap(subjectTile(page, '设施保养'))
    await see(/^第一章/)
    await tap('筛选')
    await tap(page.getByRole('radio', { name: String(new Date().getFullYear() - 1) }))
    await tap('确定')
    await see('0/6')

    await tap('设施保养')
    await at(subjectPage)
    await tap(subjectTile(page, '设施检测'))
    // Back to 60 questions instead of 6: the year chosen for the former subject does not apply to
    // the next one.
    await see('0/60')
    const asked = (await school.requests(knowList)).map(({ query }) => query.subjectId)
    // The set drops repeated requests and keeps the order of first use. It also shows that 1199
    // was never asked for.
    expect([...new Set(asked)]).toEqual(['1103', '1105'])
  },
)

journey('Past papers go by subject and year, their chapters by real questions', async (help) => {
  const { page, open, tap, see, gone, at, signedIn, school } = help
  // The current year and the one two years earlier, so 2025 would give 2025 and 2023.
  const [now, before] = [0, 2].map((back) => new Date().getFullYear() - back)
  const lastAsked = async (path: string) => (await school.requests(path)).at(-1)!.query
  await signedIn()
  await open('/packages/exam/history/history?type=3')
  await see('上次练习到')
  await tap('筛选')
  await tap(`${before}`)
  await tap('确定')
  await gone(`${now}年《基础知识》真题及解析（A卷）`)
  await tap(`${before}年《基础知识》真题及解析（A卷）`)
  await at(examInfo)
  expect(queryOf(page)).toEqual({ type: '0', id: '1101508', isOriginal: '0', filterType: '' })
  await tap('返回')
  // The paper that the filter had removed is listed again after the return.
  await see(`${now}年《基础知识》真题及解析（A卷）`)

  await tap('章节真题')
  await at(subjectPage)
  // Leaving the choice without a subject must end in a hint with a way back to it, not in a list.
  await page.goBack()
  await see('请先选择科目')
  await tap('选择科目')
  await at(subjectPage)
  await tap(topPage(page).getByRole('button', { name: '基础知识', exact: true }).last())
  await tap(/^第一章/)
  await see(/^正确率\d+\.00%$/)
  expect(await lastAsked(knowList)).toMatchObject({ subjectId: '1101', isReal: '1' })
  await tap(buttonOf(page, '第一节', '重做'))
  await at(examBegin)
  expect(queryOf(page).examType).toBe('chapterTrue')
  // 重做 opens the chapter from its earlier attempt, so no start without an `id` may have been sent.
  expect((await sentTo(school, 'paper/startAnswer')).filter(({ id }) => !id)).toEqual([])
  await tap('返回')

  await tap('真题试卷')
  await see(`${now}年《设施操作》真题及解析（A卷）`)
  // The subject chosen for the chapters must not narrow the papers, which is why one on 设施操作 is
  // listed although 基础知识 was chosen.
  expect(await lastAsked(paperList)).not.toHaveProperty('subjectId')
})

journey('The lists of a self-study member follow the region and edition', async (help) => {
  const { page, open, tap, see, gone, signedIn, school } = help
  await signedIn('zixue')
  await open('/packages/exam/mockExams/mockExams?type=4')
  await see(/《中国近现代史纲要》考前押题卷/)
  await tap(page.getByRole('button', { name: '全部' }))
  await tap(topPage(page).getByRole('button', { name: '英语（二）', exact: true }).last())
  await see(/《英语（二）》考前押题卷/)
  await gone(/《中国近现代史纲要》考前押题卷/)
  const asked = (await school.requests('/api-pro/exam/paper/zk/')).map(({ query }) => query)
  expect(asked[0]).toMatchObject({ regionCategoryId: '101001', subjectVersionId: '' })
  expect(asked.at(-1)).toMatchObject({ paperType: '4', subjectVersionId: '900121' })

  await open('/packages/exam/chapter/chapter?curSubjectId=90012&curSubjectName=英语')
  await see('第一章 英语（二）概述')
  // The chapters of this member must come from elsewhere, so the usual chapter request may not
  // occur even once.
  expect(await school.requests(knowList)).toEqual([])
})
