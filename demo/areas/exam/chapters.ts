/*
 * Lists chapters one level at a time with the caller's progress, and sums up the chapter last
 * practised in a major. Both list routes end in levelOf; they differ in whether the subject is
 * named directly or through a version. Progress comes from the latest answers, while the links for
 * continuing come from the attempts themselves.
 */
import { Hono, type Context } from 'hono'
import { forMember, ok, refuse } from '../../answers'
import { chaptersOf, chapterWithId, type Chapter } from '../../data/exam/chapters'
import { latestAnswers, type Learner } from '../../data/exam/learner'
import { learnerOf } from '../../data/exam/learners'
import { paperTypes } from '../../data/exam/papers'
import { callerOf, isOfMajor, percent, progressIn } from '../../data/exam/progress'
import { paperYears } from '../../data/exam/questions'
import { subjectWithId } from '../../data/exam/subjects'
import { subjectOfVersion } from '../../data/selfStudy'
import { studied } from '../../data/studied'

/**
 * Searches the chapter and everything below it. An undefined id matches nothing, which is the case
 * when there is no attempt yet.
 */
const holds = (chapter: Chapter, id?: number): boolean =>
  chapter.id === id || chapter.children.some((child) => holds(child, id))

/** An attempt without answers cannot be continued. */
const practised = ({ attempts }: Learner, type: number) =>
  attempts.filter(({ paperType, answers }) => paperType === type && answers.size > 0)

function levelOf(context: Context, subjectId: unknown) {
  const { knowledgeId, year, isReal, isOriginal } = context.req.query()
  // With a knowledgeId the level is that chapter's children, otherwise the top chapters of the
  // subject. An unknown knowledgeId gives undefined and is refused below.
  const chapters = knowledgeId ? chapterWithId(knowledgeId)?.children : chaptersOf(subjectId)
  if (!chapters) return refuse(context, 500, '章节不存在')
  const learner = callerOf(context)
  const answers = latestAnswers(learner)
  const type = isReal ? paperTypes.chapterReal : paperTypes.chapter
  // The loose comparison lets a query text such as '2023' match the number 2023. Without a year,
  // null is compared, so attempts limited to a year are not offered.
  const attempts = practised(learner, type).filter(
    (attempt) => attempt.subjectId == subjectId && attempt.year == (year ?? null),
  )
  // If the last attempt was on a child of a chapter, the parent is marked with isLastAnswer as
  // well, to lead the learner down to it. Its answerId stays null unless the parent itself was
  // practised.
  return ok(
    context,
    chapters.map((chapter) => ({
      id: chapter.id,
      knowledgeName: chapter.knowledgeName,
      ...progressIn(answers, [chapter], { year, isReal: isReal ?? isOriginal }),
      isLastAnswer: holds(chapter, attempts.at(-1)?.paperId),
      answerId: attempts.findLast(({ paperId }) => paperId === chapter.id)?.id ?? null,
    })),
  )
}

export default new Hono()
  .get('/api-pro/exam/know/getKnowList', (context) =>
    levelOf(context, context.req.query('subjectId')),
  )
  .get('/api-pro/exam/know/zk/getKnowList', (context) => {
    const version = context.req.query('subjectVersionId')
    if (version === undefined) return refuse(context, 400, '缺少参数 subjectVersionId')
    return levelOf(context, subjectOfVersion(version))
  })
  .get('/api-pro/exam/know/getKnowYear', (context) =>
    ok(context, subjectWithId(context.req.query('subjectId')) ? paperYears() : []),
  )
  .get('/api-pro/exam/know/knowCount/:majorId', (context) => {
    const subjects = studied(context.req.param('majorId'))?.subjects ?? []
    // Counts what chaptersOf lists for each subject, without adding the children. An unknown major
    // has no subjects and gives 0.
    return ok(context, subjects.flatMap(({ value }) => chaptersOf(value)).length)
  })
  .get('/api-pro/exam/know/knowCount/', (context) => ok(context, 0))
  .get(
    '/api-pro/exam/know/KnowledgeRecord/:majorId',
    forMember((context, member) => {
      const learner = learnerOf(member)
      const last = practised(learner, paperTypes.chapter).findLast(
        isOfMajor(context.req.param('majorId')),
      )
      // No practised chapter is a normal state for a new learner, so the reply is a success
      // without data.
      if (!last) return ok(context)
      const answers = latestAnswers(learner)
      const whole = progressIn(answers, chaptersOf(last.subjectId))
      // The paper of a chapter carries the chapter's id, which is why paperId can be looked up as
      // a chapter.
      const chapter = progressIn(answers, [chapterWithId(last.paperId)!])
      // The two rates have different bases. With 30 of 120 questions answered in the subject,
      // studyRate compares 30 to 120; with 8 right among 10 answered in the chapter,
      // knowledgePassRate compares 8 to 10.
      return ok(context, {
        subjectId: last.subjectId,
        subjectName: subjectWithId(last.subjectId)!.label,
        totalNum: whole.questionNum,
        studyNum: whole.answerNum,
        studyRate: percent(whole.answerNum, whole.questionNum),
        knowledgeName: last.paperName,
        knowledgeStudyNum: chapter.answerNum,
        knowledgeTotalNum: chapter.questionNum,
        knowledgePassRate: percent(chapter.rightNum, chapter.answerNum),
      })
    }),
  )
