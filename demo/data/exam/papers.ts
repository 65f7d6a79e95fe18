import dayjs from 'dayjs'
import { thisYear } from '../../dates'
import { studied } from '../studied'
import { chaptersOf, chapterWithId, pointsOf, type Chapter } from './chapters'
import { paperYears, questionsUnder, type Question } from './questions'
import { subjectWithId, type KnownSubject } from './subjects'

export const paperTypes = {
  chapter: 1,
  mock: 2,
  past: 3,
  prediction: 4,
  course: 5,
  chapterReal: 6,
  booked: 7,
  daily: 8,
  timed: 9,
} as const

export interface Paper {
  id: number
  name: string
  paperType: number
  year: number
  subjectId: number
  /** In minutes. */
  suggestTime: number
  peopleNum: number
  /** Builds the questions only when they are needed. */
  questions: () => Question[]
}

/**
 * A paper's id is its subject's and three digits from 500 on, because the chapters use the lower
 * ones. 11015xx are the past papers of subject 1101, 6xx mock papers, 7xx predictions, 8xx papers
 * of courses and 9xx exams. Each has the twenty questions of two points, worth 100 marks.
 */
function paper(subject: KnownSubject, place: number, paperType: number, name: string): Paper {
  const first = (place * 2) % 24
  return {
    id: subject.value * 1000 + place,
    name,
    paperType,
    year: thisYear(),
    subjectId: subject.value,
    suggestTime: 30,
    peopleNum: 320 + ((subject.value * 31 + place * 577) % 5200),
    questions: () => questionsUnder(pointsOf(chaptersOf(subject.value)).slice(first, first + 2)),
  }
}

/** All papers of a subject except the daily ones and those of timed exams. */
export function papersOf(subjectId: unknown): Paper[] {
  const subject = subjectWithId(subjectId)
  if (!subject) return []
  const title = `《${subject.label}》`
  const ofYears = (first: number, paperType: number, names: string[]) =>
    paperYears().flatMap((year, back) =>
      names.map((name, index) => ({
        ...paper(
          subject,
          first + back * names.length + index,
          paperType,
          `${year}年${title}${name}`,
        ),
        year,
      })),
    )
  return [
    ...ofYears(504, paperTypes.past, ['真题及解析（A卷）', '真题及解析（B卷）']),
    ...ofYears(600, paperTypes.mock, ['全真模拟卷']),
    ...thousandQuestions(subject),
    ...ofYears(700, paperTypes.prediction, ['考前押题卷']),
    paper(subject, 804, paperTypes.course, `${title}随堂测验`),
    paper(subject, 805, paperTypes.course, `${title}结课测试`),
    paper(subject, 900, paperTypes.booked, `${title}预约模考`),
  ]
}

/** Only the first subject of a major with enough questions has this paper: 1101699 for major 11. */
function thousandQuestions(subject: KnownSubject): Paper[] {
  const { subjects, name } = subject.major
  if (subject.value !== subjects[0]!.value || subjects.length < 5) return []
  const points = () => pointsOf(subjects.flatMap(({ value }) => chaptersOf(value))).slice(0, 100)
  return [
    {
      ...paper(subject, 699, paperTypes.mock, `${name}通关必刷1000题`),
      suggestTime: 600,
      questions: () => questionsUnder(points()),
    },
  ]
}

/** The `papers` of a course. A course without a subject has those of its major's first subject. */
export const coursePapers = (course: {
  courseId: number
  majorId: number
  subjectId?: number | null
}) =>
  papersOf(course.subjectId ?? studied(course.majorId)?.subjects[0]?.value)
    .filter(({ paperType }) => paperType === paperTypes.course)
    .map(({ id, name }) => ({ paperId: id, paperName: name, courseId: course.courseId }))

const firstTimed = 912

/** The paper of the timed exam at this place in its major's list. */
export const timedPaper = (subject: KnownSubject, place: number) =>
  paper(
    subject,
    firstTimed + place,
    paperTypes.timed,
    `${subject.major.name}统考试卷（${place + 1}）`,
  )

const dateDigits = 1e8

/** Five single-choice questions for a day. The id is the subject's and the date: 110120270501. */
export function dailyPaper(subjectId: unknown, date: string): Paper | undefined {
  const subject = subjectWithId(subjectId)
  const day = dayjs(date)
  if (!subject || !day.isValid()) return undefined
  const whole = paper(subject, day.date(), paperTypes.daily, `${day.format('M月D日')}每日一练`)
  return {
    ...whole,
    id: subject.value * dateDigits + Number(day.format('YYYYMMDD')),
    year: day.year(),
    suggestTime: 10,
    questions: () => whole.questions().slice(1, 6),
  }
}

/** Learners practise a chapter like a paper: all of it, or only questions from real exams. */
export const chapterPaper = (chapter: Chapter, isReal = false): Paper => ({
  ...paper(
    subjectWithId(chapter.subjectId)!,
    chapter.id % 1000,
    isReal ? paperTypes.chapterReal : paperTypes.chapter,
    chapter.knowledgeName,
  ),
  questions: () => questionsUnder([chapter], { isReal }),
})

/** Finds a paper of any type, or a chapter. */
export function paperWithId(given: unknown, paperType?: unknown): Paper | undefined {
  const id = Number(given)
  if (id > 100 * dateDigits) return dailyPaper(Math.floor(id / dateDigits), `${id % dateDigits}`)
  const chapter = chapterWithId(id)
  if (chapter) return chapterPaper(chapter, paperType == paperTypes.chapterReal)
  const subject = subjectWithId(Math.floor(id / 1000))
  if (subject && id % 1000 >= firstTimed) return timedPaper(subject, (id % 1000) - firstTimed)
  return papersOf(subject?.value).find((listed) => listed.id === id)
}

/** Papers of courses have long section names, as in some schools. */
export const sectionName = ({ paperType }: Paper, name: string) =>
  paperType === paperTypes.course ? `${name}（请先读完全部题目，再从最容易的开始作答。）` : name

export const scoreOf = (questions: Question[]) =>
  questions.reduce((sum, { score }) => sum + score, 0)
