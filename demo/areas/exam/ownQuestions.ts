/*
 * Reports on the questions a learner has gathered in the error book or the favourites: as a list,
 * as counts by chapter, and as numbers left and cleared. The routes hand the request's parameters
 * to ownQuestions, so the list and the counts follow the same selection.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, rows } from '../../answers'
import { chaptersOf, type Chapter } from '../../data/exam/chapters'
import { learnerOf } from '../../data/exam/learners'
import { ownQuestions, passes } from '../../data/exam/ownQuestions'
import { isUnder, type Question } from '../../data/exam/questions'
import { subjectWithId } from '../../data/exam/subjects'

const user = '/api-pro/exam/user'

/** The error book and the favourites use different names for a chapter's id. */
function countsByChapter(questions: Question[], idName: string) {
  // Used for a chapter and for its children alike, so both levels have the same fields and the
  // same rule of counting.
  const counted = ({ id, knowledgeName, subjectId }: Chapter) => ({
    [idName]: id,
    knowledgeName,
    subjectName: subjectWithId(subjectId)!.label,
    num: questions.filter((question) => isUnder(question, id)).length,
  })
  // The Set reduces the questions to their distinct subjects, and sorting by id makes the order
  // independent of when questions were gathered. Chapters without a question are dropped at the
  // end, but a child with num 0 stays under a parent that has some.
  return [...new Set(questions.map(({ subjectId }) => subjectId))]
    .toSorted((a, b) => a - b)
    .flatMap((subjectId) => chaptersOf(subjectId))
    .map((chapter) => ({ ...counted(chapter), child: chapter.children.map(counted) }))
    .filter(({ num }) => num > 0)
}

export default new Hono()
  .get(
    `${user}/getMyQuestionPage`,
    forMember((context, member) => {
      const learner = learnerOf(member)
      // The rate is computed from the question alone: difficulty 3 and id 20 give 33 + 2 = 35. The
      // number beside it is the learner's own, and is 0 for a favourite that is not in the error
      // book.
      return rows(
        context,
        ownQuestions(learner, context.req.query()).map(({ question, createTime }) => ({
          questionId: question.id,
          titleContent: question.titleContent,
          questionType: question.questionType,
          createTime,
          worngRate: question.difficult * 11 + (question.id % 9),
          worngNum: learner.errorBook.get(question.id)?.wrongIn.size ?? 0,
        })),
      )
    }),
  )
  .post(
    `${user}/getMyQuestionKnowledgeStatistics`,
    forMember(async (context, member) => {
      const asked = await parametersOf(context)
      const questions = ownQuestions(learnerOf(member), asked).map(({ question }) => question)
      return ok(context, countsByChapter(questions, asked.type === 'star' ? 'id' : 'knowledgeId'))
    }),
  )
  .post(
    `${user}/getErrorCount`,
    forMember(async (context, member) => {
      const asked = await parametersOf(context)
      const learner = learnerOf(member)
      // Cleared questions have left the error book, so they are filtered on their own with the
      // same parameters.
      return ok(context, {
        surplus: ownQuestions(learner, asked).length,
        vanish: learner.cleared.filter((question) => passes(question, asked)).length,
      })
    }),
  )
