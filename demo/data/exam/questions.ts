import { thisYear } from '../../dates'
import { chaptersOf, chapterWithId, pointsOf, type Chapter } from './chapters'
import { subjectWithId } from './subjects'
import { fire } from './texts/fire'
import { general } from './texts/general'
import { health } from './texts/health'
import type { Texts, Written } from './texts/written'

export interface Question {
  /** The point's id with two more digits. */
  id: number
  subjectId: number
  /** The point's id. With 0 as its last digit it is the section's, with 00 the chapter's. */
  knowledgeId: number
  knowledgeName: string
  /** The group on the answer card that it belongs to. */
  typeName: string
  questionType: number
  titleContent: string
  parentId: number | null
  parentTitleContent: string
  questionItemObjects: { prefix: string; content: string }[] | null
  correct: string
  score: number
  lessScore: number
  analyze: string
  bookPage: string
  difficult: number
  peopleNum: number
  /** The year of the real exam that asked it, or null for one of the school's own questions. */
  year: number | null
}

/** The groups of an answer card, in their order. */
const typeNames = ['单选题', '多选题', '判断题', '填空题', '简答题', '材料题']

/** The years for which the school has papers, newest first. */
export const paperYears = () => [0, 1, 2, 3, 4].map((back) => thisYear() - back)

const made = new Map<number, Question[]>()

/** Ten questions of every type, worth 50 marks. Neighbouring points share no text. */
function questionsOfPoint(point: Chapter): Question[] {
  if (made.has(point.id)) return made.get(point.id)!
  const texts = textsOf(point.subjectId)
  const place = pointsOf(chaptersOf(point.subjectId)).indexOf(point)
  const next = <Text>(all: Text[], count = 1) =>
    Array.from({ length: count }, (_, index) => all[(place * count + index) % all.length]!)
  const ofType = (questionType: number, score: number) => (written: Written) => ({
    ...asked(written, questionType),
    typeName: typeNames[questionType - 1]!,
    score,
    parentId: null,
    parentTitleContent: '',
  })
  const { material, single, shared } = next(texts.cases)[0]!
  const inCase = { typeName: '材料题', parentId: point.id * 100, parentTitleContent: material }

  const questions = [
    ...next(texts.single, 3).map(ofType(1, 4)),
    ...next(texts.multiple, 2).map(ofType(2, 6)),
    ...next(texts.trueOrFalse).map(ofType(3, 3)),
    ...next(texts.blanks).map(ofType(4, 4)),
    ...next(texts.short).map(ofType(5, 10)),
    { ...ofType(1, 4)(single), ...inCase },
    { ...ofType(7, 5)(shared), ...inCase },
  ].map((question, index) => ({
    ...question,
    id: point.id * 100 + index + 1,
    subjectId: point.subjectId,
    knowledgeId: point.id,
    knowledgeName: point.knowledgeName,
    bookPage: `P${place * 9 + index + 3}`,
    difficult: ((place + index + 3) % 5) + 1,
    peopleNum: 860 + (((place + 1) * (index + 7) * 137) % 4200),
    year: index % 2 === 0 ? paperYears()[(place + index / 2) % 5]! : null,
  }))
  made.set(point.id, questions)
  return questions
}

/** The ids of majors in one category begin with the same digit. */
function textsOf(subjectId: number): Texts {
  const category = Math.floor(subjectWithId(subjectId)!.major.id / 10)
  return { 1: fire, 2: health }[category] ?? general
}

function asked([stem, correct, analysis, listed]: Written, questionType: number) {
  const options = questionType === 3 ? '正确|错误' : listed
  let blanks = 0
  const blank = () => `<span class="gapfilling-span gap">${++blanks}</span>`
  return {
    questionType,
    titleContent: `<p>${stem.replaceAll('__', blank)}</p>`,
    questionItemObjects:
      options?.split('|').map((content, index) => ({ prefix: 'ABCDE'[index]!, content })) ?? null,
    correct,
    lessScore: options && correct.includes(',') ? 1 : 0,
    analyze: `<p>${analysis}</p>`,
  }
}

/** All questions of these chapters, only those of real exams, or only those of one year's exam. */
export const questionsUnder = (
  chapters: Chapter[],
  only: { isReal?: unknown; year?: unknown } = {},
) =>
  pointsOf(chapters)
    .flatMap(questionsOfPoint)
    .filter(({ year }) => (only.year ? year == only.year : year || only.isReal != 1))

export function questionWithId(id: unknown) {
  const point = chapterWithId(Math.floor(Number(id) / 100))
  return point && questionsUnder([point]).find((question) => question.id == id)
}

/** A section or chapter contains the questions of its points. */
export const isUnder = ({ knowledgeId }: Question, chapterId: unknown) =>
  [1, 10, 100].some((digits) => knowledgeId - (knowledgeId % digits) == chapterId)

export const inGroups = (questions: Question[]) =>
  typeNames
    .map((name) => ({ name, questions: questions.filter(({ typeName }) => typeName === name) }))
    .filter((group) => group.questions.length > 0)
