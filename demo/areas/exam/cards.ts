/*
 * Builds answer cards, which are questions in groups with the learner's result beside each. Two
 * routes show a single attempt: they find the paper by its id or through a chapter and leave the
 * checks to attemptCard. The card of the learner's own questions draws on the latest answers
 * across attempts instead. A last route returns one question with its favourite flag.
 */
import { Hono, type Context } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { chapterWithId } from '../../data/exam/chapters'
import {
  attemptWithId,
  latestAnswers,
  questionsOf,
  type Answer,
  type Learner,
} from '../../data/exam/learner'
import { learnerOf } from '../../data/exam/learners'
import { ownQuestions } from '../../data/exam/ownQuestions'
import { chapterPaper, paperWithId, sectionName, type Paper } from '../../data/exam/papers'
import { inGroups, questionWithId, type Question } from '../../data/exam/questions'
import { subjectWithId } from '../../data/exam/subjects'

/**
 * Stands in for a missing answer, so that a question not yet reached still has a result, namely 0.
 */
const unanswered = { result: 0, answerScore: null, answerContent: null }

/**
 * The paper is optional because the learner's own questions do not belong to one paper; their
 * groups then keep the plain name.
 */
const cardOf = (questions: Question[], answers: Map<number, Answer>, paper?: Paper) =>
  inGroups(questions).map((group) => ({
    name: paper ? sectionName(paper, group.name) : group.name,
    questionItems: group.questions.map(({ id, parentId, score }) => ({
      id,
      parentId,
      score,
      ...(answers.get(id) ?? unanswered),
    })),
  }))

function attemptCard(context: Context, learner: Learner, paper?: Paper) {
  const { answerId, error } = context.req.query()
  const attempt = attemptWithId(learner, answerId)
  if (!paper) return refuse(context, 500, '试卷不存在')
  // An unknown answerId gives no attempt, and undefined never equals paper.id, so this also
  // refuses a missing attempt.
  if (attempt?.paperId !== paper.id) return refuse(context, 500, '答题记录不存在')
  const { answers } = attempt
  // With a non-empty `error` parameter only answers with result 3 stay, which drops unanswered
  // questions too.
  const questions = questionsOf(attempt, paper).filter(
    ({ id }) => !error || answers.get(id)?.result === 3,
  )
  return ok(context, cardOf(questions, answers, paper))
}

export default new Hono()
  .get(
    '/api-pro/exam/paper/answerCard',
    forMember((context, member) =>
      attemptCard(context, learnerOf(member), paperWithId(context.req.query('paperId'))),
    ),
  )
  .get(
    '/api-pro/exam/know/knowledgeCard',
    forMember((context, member) => {
      const { knowledgeId, isReal } = context.req.query()
      const chapter = chapterWithId(knowledgeId)
      // An unknown chapter leaves the paper undefined, and attemptCard refuses that.
      const paper = chapter && chapterPaper(chapter, isReal === '1')
      return attemptCard(context, learnerOf(member), paper)
    }),
  )
  .post(
    '/api-pro/exam/user/getMyQuestionCard',
    forMember(async (context, member) => {
      const asked = await parametersOf(context)
      if (asked.subjectId && !subjectWithId(asked.subjectId))
        return refuse(context, 500, `没有科目 ${asked.subjectId}`)
      const learner = learnerOf(member)
      const questions = ownQuestions(learner, asked).map(({ question }) => question)
      // For the error book just the answers with result 3 are considered, so that a later right
      // answer does not hide the wrong one.
      const answers =
        asked.type === 'error'
          ? latestAnswers(learner, ({ result }) => result === 3)
          : latestAnswers(learner)
      return ok(context, cardOf(questions, answers))
    }),
  )
  .get(
    '/api-pro/exam/paper/getQuestionInfoById',
    forMember((context, member) => {
      const question = questionWithId(context.req.query('questionId'))
      if (!question) return refuse(context, 500, '试题不存在')
      // The client gets 1 or 0 here, not a boolean.
      const isStar = Number(learnerOf(member).favourites.has(question.id))
      return ok(context, { ...question, isStar })
    }),
  )
