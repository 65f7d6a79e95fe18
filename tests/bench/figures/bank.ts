/*
 * Measures the question bank on a slow phone: the code its tab adds, the tap that opens the tab,
 * and two taps whose cost should hardly grow with the data. For those two, the school is given
 * made-up answers of a chosen length, and the long and the short case are divided by each other.
 */
import { kilobytes, median, times, type Bench } from '../bench'
import { addedCode, timeTabTap, timeTap } from '../measures'
import type { SlowPhone } from '../slowPhone'

const listOf = <Row>(length: number, row: (id: number) => Row) =>
  Array.from({ length }, (_, index) => row(index + 1))

/** Each chapter has ten points. */
async function unfolding(phone: SlowPhone, points: number) {
  const { page, open, see, school } = phone
  const path = '/api-pro/exam/know/getKnowList'
  const level = (count: number, name: string) => ({
    code: 200,
    data: listOf(count, (id) => ({ id, knowledgeName: `${name}${id}。`, questionNum: 10 })),
  })
  // The first request gets the chapters, later ones the ten points of a chapter. With 2,000 points
  // there are 200 chapters, with 20 there are 2.
  await school.order({ path, body: level(points / 10, '章'), times: 1 })
  await school.order({ path, body: level(10, '考点') })
  await open('/packages/exam/chapter/chapter?curSubjectId=1101')
  // Names match by substring, so the closing 。 keeps chapter 1 apart from chapters 10 and 100.
  const chapter = page.getByRole('button', { name: '章1。' })
  await chapter.tap()
  await see('考点1。')
  const taps = []
  for (let run = 0; run < 7; run++) {
    // The chapter is open at this point, so this tap folds it and is not counted. Only the next
    // one, which unfolds it again, is.
    await timeTap(phone, chapter)
    taps.push(await timeTap(phone, chapter, '考点1。'))
  }
  // Drops the ordered answers, so that the next run starts with its own.
  await school.reset()
  return median(taps)
}

/** Opens and closes the menu of types above the rows. */
async function tapInRecords(phone: SlowPhone, count: number) {
  const { page, open, see, school } = phone
  const rows = listOf(count, (id) => ({ id, paperId: id, paperName: `试卷${id}`, paperType: 3 }))
  const path = '/api-pro/exam/user/getExamHis'
  await school.order({ path, body: { code: 200, rows }, times: 1 })
  await school.order({ path, body: { code: 200, rows: [] } })
  await open('/packages/exam/record/record')
  await see('试卷1')
  const title = page.getByRole('button', { name: '全部记录' })
  const taps = []
  // Of nine taps, five open the menu and four close it, and the median covers both kinds.
  for (let run = 0; run < 9; run++) taps.push(await timeTap(phone, title))
  await school.reset()
  return median(taps)
}

export default async function bank({ onNewPhone, show }: Bench) {
  const size = await onNewPhone((phone) => addedCode(phone, '/views/exam/home/home', '开始练习'))
  show('script and style that the question-bank tab adds', kilobytes(size), 'at most 40 kB')
  // Uses another new phone, because the code loaded for the first figure would make this tap
  // faster.
  const tap = await onNewPhone((phone) => timeTabTap(phone, '题库', '总刷题'))
  show('tap on 题库 until it is painted', `${tap.toFixed()} ms`, 'at most 100 ms')

  await onNewPhone(async (phone) => {
    const tree = times(await unfolding(phone, 2000), await unfolding(phone, 20))
    show('unfolding a chapter among 2,000 points, against 20', tree, 'at most 1.5 times')
    const records = times(await tapInRecords(phone, 1000), await tapInRecords(phone, 20))
    show('a tap among 1,000 practice records, against 20', records, 'at most 1.5 times')
  })
}
