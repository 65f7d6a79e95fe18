/*
 * Supplies the comments shown on a course. Those that members add live in memory, in one list for
 * all courses, while a fixed set is built anew from the course at each read. New ones go to the
 * front of the list, and a read puts them ahead of the fixed ones.
 */
import type { CourseComment } from '../../../src/domain/course/remarks/types'
import { dayAhead, now } from '../../dates'
import { courseTypes, type Course } from '../courses'
import type { Member } from '../members'

type Filed = CourseComment & { courseId: number; memberId?: number }

const said: [name: string, grade: number, content: string][] = [
  ['陈思远', 5, '老师讲得很细，每个考点都配了真题，跟着学完一遍心里就有底了。'],
  ['王雨桐', 5, '上下班路上听，一节课的长度正合适。'],
  ['刘建国', 4, '内容扎实，就是第二章的语速有点快，得多听一遍。'],
  ['赵晓楠', 5, '零基础也能听懂，讲义可以直接打印。'],
  ['孙浩', 3, '希望案例再多一些。'],
  ['周敏', 5, '提的问题第二天就有回复，很负责。'],
  ['吴佳琪', 4, '易混概念的对比表很实用。'],
  ['郑凯', 5, '二战考生，这次终于把框架理顺了。'],
  ['黄丽华', 5, '口诀好记，考场上真用上了。'],
  ['马超', 4, '画面清楚，板书工整。'],
  ['许文静', 5, '已经推荐给同事了。'],
  ['高远', 5, '重点划得准，省了不少时间。'],
]

/** The comments since the school started, newest first. */
const written: Filed[] = []

/** Free courses have no comments yet, and lectures only a few. */
const earlier = ({ courseId, courseType, isFree }: Course): Filed[] =>
  said
    .slice(0, isFree ? 0 : courseType === courseTypes.lecture ? 2 : undefined)
    .map(([name, grade, content], place) => {
      // The offsets run -2, -5, -8 and so on, so the table's order is already newest first and
      // nothing sorts it.
      return { courseId, name, grade, content, createTime: dayAhead(-2 - place * 3, '20:16:42') }
    })

export const commentsOn = (course: Course) => [
  ...written.filter(({ courseId }) => courseId === course.courseId),
  ...earlier(course),
]

/**
 * Only the text and the grade come from the sent comment; the id and the name come from the
 * member.
 */
export const addComment = (member: Member, courseId: number, { content, grade }: CourseComment) =>
  written.unshift({
    courseId,
    content,
    grade,
    memberId: member.userId,
    name: member.nickname,
    createTime: now(),
  })
