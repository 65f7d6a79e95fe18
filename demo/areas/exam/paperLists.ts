/*
 * Lists the papers of a major, or of one of its subjects, together with the caller's latest
 * attempt at each. The two list routes differ only in how they determine major and subject before
 * calling listOf. The route for years uses the same papersFor, so it follows the same conditions
 * as the lists.
 */
import { Hono, type Context } from 'hono'
import { ok, pageOf, refuse } from '../../answers'
import { papersOf } from '../../data/exam/papers'
import { callerOf } from '../../data/exam/progress'
import { regionalSpecialty, subjectOfVersion } from '../../data/selfStudy'
import { studied } from '../../data/studied'

/** The papers of the requested type, newest year first. */
function papersFor(context: Context, majorId: unknown, subjectId: unknown) {
  // Query values are text, so the numbers are turned into text to compare. A missing paperType
  // matches no paper, while a missing year matches all.
  const { paperType, year } = context.req.query()
  return (studied(majorId)?.subjects ?? [])
    .filter(({ value }) => subjectId === undefined || value == subjectId)
    .flatMap(({ value }) => papersOf(value))
    .filter((paper) => `${paper.paperType}` === paperType && (!year || `${paper.year}` === year))
    .toSorted((a, b) => b.year - a.year)
}

function listOf(context: Context, majorId: unknown, subjectId: unknown) {
  const papers = papersFor(context, majorId, subjectId)
  // Not narrowed to the subject or page shown: isLast should mark the last attempted paper of this
  // type, which may lie outside the list.
  const attempts = callerOf(context).attempts.filter(
    ({ paperType }) => `${paperType}` === context.req.query('paperType'),
  )
  // The page is cut before the rows are built, so questions are counted just for the papers shown.
  const rows = pageOf(context, papers).map(({ id, name, peopleNum, questions }) => {
    const latest = attempts.findLast(({ paperId }) => paperId === id)
    // Stays undefined for a paper never attempted, and spreading that adds no fields to the row.
    const standing = latest && {
      answerId: latest.id,
      isEnd: latest.isEnd,
      isLast: Number(latest === attempts.at(-1)),
    }
    return { id, name, peopleNum, questionCount: questions().length, ...standing }
  })
  // The total is that of all matching papers, not of the page, so that the client can work out the
  // number of pages.
  return context.json({ code: 200, msg: '查询成功', total: papers.length, rows })
}

export default new Hono()
  .get('/api-pro/exam/paper/getPaperList', (context) => {
    const { specialtyId, subjectId } = context.req.query()
    return listOf(context, specialtyId, subjectId)
  })
  .get('/api-pro/exam/paper/zk/getPaperList', (context) => {
    const { regionCategoryId, subjectVersionId } = context.req.query()
    if (!regionalSpecialty(regionCategoryId) || subjectVersionId === undefined)
      return refuse(context, 400, '参数 regionCategoryId 或 subjectVersionId 不正确')
    // A version that is present but empty means all subjects of the region's major.
    const subjectId = subjectVersionId ? subjectOfVersion(subjectVersionId) : undefined
    return listOf(context, regionCategoryId, subjectId)
  })
  .get('/api-pro/exam/paper/getPaperYearList', (context) => {
    const { specialtyId, subjectId } = context.req.query()
    const years = papersFor(context, specialtyId, subjectId).map(({ year }) => year)
    // A Set keeps the order of first appearance, so the years remain newest first.
    return ok(context, [...new Set(years)])
  })
