/*
 * Keeps the notes and questions that members write on courses, in one in-memory list each, and
 * adds fixed samples when a course is read. New entries go to the front and the samples follow
 * them, so reads come out newest first without sorting. Notes are private to their writer, whereas
 * questions are shown to everyone.
 */
import type { CourseNote, CourseQuestion } from '../../../src/domain/course/remarks/types'
import { dayAhead, now } from '../../dates'
import { courseTypes, type Course } from '../courses'
import { memberWithId, type Member } from '../members'
import { picture } from '../pictures'
import { isOfKind } from './catalogue'

interface Filed {
  courseId: number
  memberId: number
}

const by = ({ userId, nickname, avatar }: Member) => ({ memberId: userId, name: nickname, avatar })

/** What members have written since the school started, newest first. */
const notes: (CourseNote & Filed)[] = []
const questions: (CourseQuestion & Filed)[] = []

/**
 * The member's fields, the course and the time are spread after the note, so they override the
 * same fields in what was sent.
 */
export const addNote = (member: Member, courseId: number, note: CourseNote) =>
  notes.unshift({ ...note, ...by(member), courseId, createTime: now() })

/**
 * A new question starts without a reply, whatever the sent object holds in that field.
 */
export const addQuestion = (member: Member, courseId: number, question: CourseQuestion) =>
  questions.unshift({ ...question, ...by(member), courseId, createTime: now(), replyContent: null })

/**
 * These belong to member 1001, so the filter in notesOn drops them for anyone else. The lesson ids
 * are built from the course: 11101 gives 1110121 and 1110112.
 */
const earlierNotes = ({ courseId }: Course) =>
  [
    {
      content: '三个概念的区别要能自己讲出来，老师说每年必考一道多选。',
      moduleId: courseId * 100 + 21,
      notesTime: 32,
      isHard: 1,
      createTime: dayAhead(-1, '21:14:08'),
    },
    {
      content: '先看框架图再做题，第二章占四成分值。',
      moduleId: courseId * 100 + 12,
      notesTime: 75,
      isHard: 0,
      createTime: dayAhead(-3, '20:02:41'),
    },
  ].map((note) => ({ ...note, ...by(memberWithId(1001)!), courseId }))

const earlierQuestions = ({ courseId }: Course): CourseQuestion[] => [
  {
    ...by(memberWithId(1001)!),
    content: '这张图里的两种情况，考试时怎么快速区分？',
    img: ['情况一', '情况二'].map((title) => picture('goods', { title })).join(),
    moduleId: courseId * 100 + 13,
    questionTime: 65,
    createTime: dayAhead(-2, '20:31:15'),
    replyContent:
      '<p>先看题干里的<strong>适用条件</strong>，再看数值。</p><p>第二章第四节有对比表，可以配合着看。</p>',
  },
  {
    memberId: 2001,
    content: '新大纲删掉的两章还需要看吗？',
    moduleId: null,
    questionTime: 0,
    createTime: dayAhead(-5, '12:08:53'),
    replyContent: '',
  },
]

/** A member sees only their own notes. */
export const notesOn = (course: Course, userId?: number) =>
  [...notes, ...(isOfKind(course, 'mixed') ? earlierNotes(course) : [])].filter(
    ({ courseId, memberId }) => courseId === course.courseId && memberId === userId,
  )

/**
 * There is no filter by member here, so guests see the questions too.
 */
export const questionsOn = (course: Course) => [
  ...questions.filter(({ courseId }) => courseId === course.courseId),
  ...(isOfKind(course, 'mixed') || course.courseType === courseTypes.lecture
    ? earlierQuestions(course)
    : []),
]
