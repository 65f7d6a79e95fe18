import dayjs from 'dayjs'
import type { Chapter } from '../../../src/domain/course/chapter'
import { schoolTime } from '../../clock'
import { dayAhead } from '../../dates'
import { courseTypes, type Course } from '../courses'
import { lessonSeconds } from '../video/playAddresses'
import { courseWithId, isOfKind, membersOf, numberOf } from './catalogue'

const units: [folder: string, lessons: string[]][] = [
  ['第一章 入门与考情', ['课程导学：这门课怎么学', '考试大纲与分值分布', '@的知识框架']],
  [
    '第二章 核心考点',
    [
      '基本概念与常用术语',
      '高频考点精讲（上）',
      '高频考点精讲（下）',
      '容易混淆的十组概念，一次对比讲清楚，考场上不再犹豫',
    ],
  ],
  ['第三章 真题与冲刺', ['近三年真题解析', '案例题的答题步骤', '考前必背清单']],
]

/** Chapters are numbered within their course: 1110112 is the second lesson of its first folder. */
const chapter = (
  course: Course,
  number: number,
  chapterName: string,
  more: Partial<Chapter>,
): Chapter => ({
  chapterId: course.courseId * 100 + number,
  courseId: course.courseId,
  chapterName,
  childrens: null,
  type: 0,
  isAudition: 0,
  isLeader: '0',
  ...more,
})

function video(course: Course, number: number, name: string, isAudition = 0) {
  const id = course.courseId * 100 + number
  // Only the CC player forbids skipping, so the last folder of a task course is there.
  const isAtCC = isOfKind(course, 'heldAtCC') || (isOfKind(course, 'task') && number > 30)
  return chapter(course, number, name.replace('@', course.subjectName || course.majorName), {
    type: 1,
    // The first folder of a course at CC is also on the other video service.
    videoId: isAtCC && number > 20 ? '' : `${isOfKind(course, 'streamed') ? 'hls' : 'v'}${id}`,
    ccVideoId: isAtCC ? `cc${id}` : '',
    serviceProvider: isAtCC ? '3' : '1',
    dateLength: lessonSeconds,
    isAudition,
  })
}

function live(
  course: Course,
  number: number,
  name: string,
  start: string,
  end?: string,
  minutesLate = 0,
) {
  const id = course.courseId * 100 + number
  const liveEndTime = end ?? dayjs(start).add(90, 'minute').format('YYYY-MM-DD HH:mm:ss')
  const isOver = schoolTime().isAfter(liveEndTime)
  const hasBegun = schoolTime().subtract(minutesLate, 'minute').isAfter(start)
  return chapter(course, number, name, {
    type: 3,
    // Every fourth course holds its classes on a web page.
    serviceProvider: numberOf(course) % 4 ? 3 : 2,
    liveNo: `${id}`,
    liveStatus: isOver ? 3 : hasBegun ? 1 : 2,
    liveStartTime: start,
    liveEndTime,
    liveTimeText: dayjs(start).format('MM月DD日 HH:mm'),
    // A class that was interrupted already has a recording of its first part.
    records: hasBegun ? [{ id: `r${id}` }] : null,
    dateLength: dayjs(liveEndTime).diff(start, 'second'),
    isAudition: course.isFree,
  })
}

const folders = (course: Course) =>
  units.map(([name, lessons], unit) => {
    const first = (unit + 1) * 10
    const childrens = lessons.map((lesson, place) =>
      video(course, first + place + 1, lesson, unit === 0 && place < 2 ? 1 : 0),
    )
    return chapter(course, first, name, { childrens })
  })

const extras = (course: Course) => [
  chapter(course, 40, '附录 课外资料', {
    childrens: [
      chapter(course, 41, '图文：备考时间表', { type: 4 }),
      chapter(course, 42, '新增考点补充（即将上线）', { type: 1 }),
      chapter(course, 43, '课后小结', {}),
    ],
  }),
  live(course, 50, '开班直播：学习计划说明', dayAhead(-6, '19:30:00')),
  live(course, 60, '考前答疑直播', dayAhead(2, '19:30:00')),
]

/** The course that is on air also has a class of every other kind. */
const sideRooms = (course: Course) =>
  chapter(course, 10, '答疑与公开课', {
    childrens: [
      live(course, 4, '视频答疑室', course.liveStartTime!),
      live(course, 5, '上期视频答疑', dayAhead(-7, '19:30:00')),
      { ...live(course, 6, '网页公开课', course.liveStartTime!), serviceProvider: 2 },
    ],
  })

/**
 * The classes of last week, this week and next week. This week's class starts again every half
 * hour, at the given minute.
 */
function weekly(course: Course, first: number, name: string, minute: number, minutesLate = 0) {
  const now = schoolTime()
  const today = now.startOf('hour').minute(now.minute() < 30 ? minute : 30 + minute)
  return ['一', '二', '三'].map((week, place) => {
    const start = today.add(place - 1, 'week')
    const [from, to] = [start, start.add(8, 'minute')].map((time) =>
      time.format('YYYY-MM-DD HH:mm:ss'),
    )
    return live(course, first + place, `${name}（第${week}周）`, from!, to, minutesLate)
  })
}

const weeklyClasses = (course: Course) => [
  video(course, 4, '试听：每周直播怎么上', 1),
  ...weekly(course, 11, '每周直播', 15),
  chapter(course, 20, '每周答疑', { childrens: weekly(course, 21, '每周答疑', 5, 2) }),
]

/** A package shows the chapters of its first course. */
export function chaptersOf(course: Course): Chapter[] {
  if (course.courseType === courseTypes.package) return chaptersOf(membersOf(course).courses[0]!)
  if (course.courseType === courseTypes.live)
    return [
      video(course, 1, '课前预习：本讲要点'),
      live(course, 2, '上期回顾', dayAhead(-8, '19:30:00')),
      ...(numberOf(course) === 1 ? [sideRooms(course)] : []),
      ...(numberOf(course) === 5 ? weeklyClasses(course) : []),
      live(course, 3, course.courseName, course.liveStartTime!, course.liveEndTime),
    ]
  // Of the lectures, only the one that is over was filmed.
  if (course.courseType === courseTypes.lecture && numberOf(course) !== 4) return []
  if (course.courseType !== courseTypes.video || course.isFree)
    return units[0]![1].map((name, place) => video(course, place + 1, name, place ? 0 : 1))
  if (isOfKind(course, 'renewed') || isOfKind(course, 'beingRecorded')) return []
  return [...folders(course), ...(isOfKind(course, 'mixed') ? extras(course) : [])]
}

const leavesOf = (course: Course) => chaptersOf(course).flatMap((top) => top.childrens ?? top)

export const videosOf = (course: Course) =>
  leavesOf(course).filter(({ videoId, ccVideoId }) => videoId || ccVideoId)

export function chapterWithId(id: unknown) {
  const course = courseWithId(Math.floor(Number(id) / 100))
  return course && leavesOf(course).find(({ chapterId }) => chapterId == id)
}
