/*
 * Takes a signed-in learner through the error book, the favourites and the notes, and compares
 * what the pages show with the addresses they open and the requests they send. Each journey signs
 * in before it opens its page. Where an answer matters, it is ordered from `school` ahead of the
 * step that asks for it, or kept back with `hold` and let go by calling the function that `hold`
 * returned. Many checks follow a return to the list, because that is where old rows and figures
 * would still show.
 */
import { answering, examBegin, sentTo } from '../../browser/steps/answering'
import { subjectTile } from '../../browser/steps/bank'
import { comeBack } from '../../browser/comeBack'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

const errorBook = '/packages/exam/error/error'
const questionPages = '/api-pro/exam/user/getMyQuestionPage'

journey(
  'The error book is narrowed, opens its questions and asks again on return',
  async (help) => {
    const { page, open, tap, see, at, signedIn, school } = help
    await signedIn()
    await open(errorBook)
    await tap(page.getByRole('radio', { name: '判断题' }))
    await tap(page.getByText(/的人做错了/).first())
    await at(examBegin)
    // The chosen 判断题 travels on as `questionType=3`. The question id stays open because it depends
    // on the row that is listed first.
    expect(page.url()).toMatch(/\?examType=error&questionId=\d+&questionType=3$/)
    await answering(help).isAt(1)

    // These answers are ordered after the questions have opened and before going back, so 777 and
    // the empty list show up only if the book asks again on return.
    await school.order({
      path: '/api-pro/exam/user/getErrorCount',
      body: { code: 200, data: { surplus: 777 } },
    })
    await school.order({ path: questionPages, body: { code: 200, rows: [], total: 0 } })
    await page.goBack()
    await see('777')
    await see('~ 暂无记录 ~')
    await see('全部重做(0)')
  },
)

journey('A question leaves the error book after a right answer, however late', async (help) => {
  const { page, open, tap, gone, at, signedIn } = help
  const { slide } = answering(help)
  await signedIn()
  await open(errorBook)
  await tap(page.getByRole('radio', { name: '判断题' }))
  await tap(page.getByText(/的人做错了/).first())
  await tap('查看答案')
  const correct = slide.getByText(/正确答案：/).last()
  // The hold has to be in place before the answer is tapped, or the deletion could be through
  // before the book is seen with its old count.
  const letThrough = await hold(page, /delErrorQuestion/)
  // The option is the last character of the text: from `正确答案：A` the radio `A` is tapped.
  await tap(slide.getByRole('radio', { name: (await correct.innerText()).at(-1) }))
  await tap('返回')
  await at(errorBook)
  // The label is kept with its number, so its disappearance after the release proves that the
  // count has changed.
  const all = (await page.getByRole('button', { name: /^全部重做/ }).innerText()).trim()
  const cleared = page.getByText('累计消灭错题数')
  await cleared.filter({ hasText: /^0/ }).waitFor()
  await letThrough()
  await gone(all)
  await cleared.filter({ hasText: /^1/ }).waitFor()
})

journey(
  'Two quick taps open the questions once',
  async (help) => {
    const { page, open, tapTwice, see, at, signedIn } = help
    await signedIn()
    await open(errorBook)
    await see(/的人做错了/)
    await tapTwice('查看全部解析', 60)
    await answering(help).isAt(1)
    // One step back must reach the book. Had both taps opened the questions, a second question
    // page would still lie in between.
    await page.goBack()
    await at(errorBook)
  },
  { atLearnersPace: true },
)

journey('The figures of the error book reload with its list after a failure', async (help) => {
  const { open, tap, see, gone, signedIn, school } = help
  await signedIn()
  await school.order({ path: '/api-pro/exam/user/', body: { code: 500, msg: '服务繁忙' } })
  await open(errorBook)
  await see('服务繁忙')
  // The ordered failure has no `times`, so it must be lifted before the retry. The missing `--`
  // then shows that the same tap has brought back the figures too.
  await school.reset()
  await tap('重新加载')
  await see(/的人做错了/)
  await gone('--')
})

journey('A sub-chapter of the error book opens with and without a subject', async (help) => {
  const { page, open, tap, see, gone, at, signedIn, school } = help
  await signedIn()
  await open(errorBook)
  await tap('按章节练习')
  await tap('<<基础知识>>第一章 基础知识概述')
  await tap(page.getByText('重做').first())
  await at(examBegin)
  expect(page.url()).toMatch(/\?examType=error&knowledgeId=1101110&subjectId=null$/)
  await answering(help).isAt(1)
  // The address carries the text `null`, but the request must leave the subject out altogether.
  expect((await sentTo(school, 'user/getMyQuestionCard'))[0]).not.toHaveProperty('subjectId')
  // The statistics asked for on return are held, so the chapter, folded again by then, can be
  // unfolded before they arrive.
  const letThrough = await hold(page, /getMyQuestionKnowledgeStatistics/, { times: 1 })
  await page.goBack()
  await at(errorBook)
  await gone('查看解析')
  // A chapter that was unfolded before the late answer stays unfolded.
  await tap('<<基础知识>>第一章 基础知识概述')
  await letThrough()
  await see('查看解析')

  await tap(page.locator('.subject-bar'))
  await tap(subjectTile(page, '设施操作'))
  await at(errorBook)
  await see('第一章 设施操作概述')
  await gone(/基础知识概述/)
})

journey('Favourites do not load again, and an empty sub-chapter says so', async (help) => {
  const { page, open, tap, see, at, signedIn, school } = help
  // Both sub-chapters share one id and differ in `num`: the first has 0 questions, the second 1.
  // The first 继续 therefore meets the empty one, and the last 查看解析 the filled one.
  const child = [0, 1].map((num) => ({ id: 1101110, knowledgeName: `第${num}节`, num }))
  const data = [{ knowledgeName: '概述', subjectName: '基础知识', num: 1, child }]
  await signedIn()
  await school.order({
    path: '/api-pro/exam/user/getMyQuestionKnowledgeStatistics',
    body: { code: 200, data },
  })
  await open('/packages/exam/collect/collect')
  await see('全部重做(17)')
  await comeBack(page)
  await tap('按章节练习')
  await tap('概述')
  await see('17')
  // The count covers the whole journey, so neither coming back nor changing to the chapters may
  // have asked for the list again.
  expect(await school.requests(questionPages)).toHaveLength(1)

  await tap(page.getByText('继续').first())
  await see('该章节没有收藏')
  await tap(page.getByText('查看解析').last())
  await at(examBegin)
  expect(page.url()).toMatch(
    /\?examType=star&subjectId=null&knowledgeId=1101110&lookAnalysis=true$/,
  )
})

journey('A note on a question is checked, sent and listed under the own name', async (help) => {
  const { page, open, tap, see, gone, fill, signedIn, school } = help
  const field = '请输入内容，不超过300个字'
  await signedIn()
  await open('/packages/exam/note/note?questionId=110111101&grade=5')
  await tap('我来解析')
  await see('非常难')
  await tap('提交')
  await see('请输入解析内容')
  // `<b>记` has four characters and is refused, while `<b>记住` has five and is sent. The tag must
  // later appear as plain text.
  await fill(field, '<b>记')
  await tap('提交')
  await see('解析内容必须大于5个字')

  await school.order({
    path: '/consume2/exam/addComment',
    body: { code: 500, msg: '系统繁忙' },
    times: 1,
  })
  await fill(field, '<b>记住')
  await tap('提交')
  await see('系统繁忙')
  await page.getByPlaceholder(field).press('Enter')
  await gone('提交')
  await see('<b>记住')
  await see('林小满')
})
