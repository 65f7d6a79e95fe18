import dayjs from 'dayjs'
import type { CourseInfo } from '../../../src/domain/course/courseInfo'
import { courseTypes, type Course } from '../courses'
import { coursePapers } from '../exam/papers'
import { picture } from '../pictures'
import { majorTree } from '../selfStudy'
import { isOfKind, membersOf, yearOf } from './catalogue'
import { chaptersOf } from './chapters'
import { commentsOn } from './comments'
import { handoutsOf } from './handouts'
import { lectureOf } from './lectures'
import { ownership, validEnd, type Owned } from './ownership'
import { notesOn, questionsOn } from './remarks'
import { learnProcess } from './videoLogs'

const services = [
  { title: '随时回看', memo: '有效期内不限次数观看，手机和电脑进度同步。' },
  { title: '老师答疑', memo: '在课程里提问，老师会在一个工作日内回答。' },
  { title: '配套讲义', memo: '每章都有讲义和课后练习，可以下载打印。' },
]

const introduction = ({ courseName, className, majorName, hours }: Course) =>
  `<h3>课程介绍</h3><p>${courseName}紧扣最新考试大纲，从基本概念讲到真题，适合第一次备考${majorName}的学员。</p>` +
  `<p><img src="${picture('cover', { title: '三轮学习法', tag: className, about: majorName })}" alt="三轮学习法"></p>` +
  '<table border="1" cellspacing="0" cellpadding="8" style="width:100%;border-collapse:collapse;border-color:#ecf0f5"><tr style="background:#f4f6fa"><th>阶段</th><th>内容</th><th>建议用时</th></tr>' +
  `<tr><td>基础</td><td>逐章精讲</td><td>${hours ?? 10} 小时</td></tr><tr><td>强化</td><td>真题解析</td><td>两周</td></tr><tr><td>冲刺</td><td>必背清单</td><td>考前十天</td></tr></table>`

/** The service replaces every "=" in this text by "#". */
const bookDesc = ({ courseName, majorName }: Course) =>
  `<p>《${courseName}》按最新考试大纲编写，每章配有考点提要、例题和课后练习。</p>` +
  `<p><img src="${picture('cover', { title: '图解考点', tag: '全彩印刷', about: majorName })}"></p>`.replaceAll(
    '=',
    '#',
  ) +
  '<p>16 开，平装，随书附赠考点速记卡。</p>'

const regions = () =>
  majorTree[0]!.children.slice(0, 6).map(({ value, label }) => ({ id: value, name: label }))

/** The service sends null for an empty list. */
const orNull = <Entry>(list: Entry[]) => (list.length ? list : null)

/** Buyers can return a course for a week, and cannot download it before that has passed. */
const mayDownload = (course: Course, owned?: Owned) =>
  course.isFree || !owned || dayjs().diff(owned.since, 'day') >= 7

/** A live course with classes still ahead is not complete, and neither is a course without lessons. */
function isComplete(course: Course) {
  const chapters = chaptersOf(course)
  const areOver = chapters.every(({ liveStatus }) => !liveStatus || liveStatus === 3)
  return chapters.length > 0 && (!course.liveStatus || areOver)
}

/** What the lists of a member's courses and of a package's courses add to the row of a course. */
export const stateOf = (course: Course) => ({
  relateYear: String(yearOf(course)),
  completeStatus: isOfKind(course, 'beingRecorded') ? 2 : isComplete(course) ? 1 : 0,
})

/** All details of a course, as this member or a guest sees it. */
export function courseInfo(course: Course, userId?: number, mealId?: unknown) {
  const owned = ownership(userId, course, mealId)
  const { courses, lives } = membersOf(course)
  const withState = (member: Course) => ({ ...member, ...stateOf(member) })
  const record = {
    ...course,
    ...stateOf(course),
    useStatus: owned ? 2 : 1,
    objectType: isOfKind(course, 'task') ? 2 : isOfKind(course, 'byRegion') ? 1 : 0,
    validText: '购买后一年',
    validEndTime: owned ? validEnd(owned).format('YYYY-MM-DD') : null,
    canDownload: mayDownload(course, owned) ? 1 : 0,
    courseDetail: introduction(course),
    chapters: orNull(chaptersOf(course)),
    courses: orNull(courses.map(withState)),
    lives: orNull(lives.map(withState)),
    services: course.isFree ? null : services,
    files: orNull(handoutsOf(course)),
    regionList: isOfKind(course, 'byRegion') ? regions() : null,
    papers: course.isFree ? null : orNull(coursePapers(course)),
    courseNotes: orNull(notesOn(course, userId)),
    courseQuestion: orNull(questionsOn(course)),
    comments: orNull(commentsOn(course)),
    courseFacesale: course.courseType === courseTypes.lecture ? lectureOf(course, userId) : null,
    courseBook: course.courseType === courseTypes.book ? { bookDesc: bookDesc(course) } : null,
  } satisfies CourseInfo
  // The misspelling is the service's own.
  return { ...record, learnProces: learnProcess(userId, course) }
}
