/*
 * Records how far members have watched each lesson and works out their progress in a course from
 * it. A report passes through saveLog, which merges it with the former row, moves the result to
 * the front and adds the watched seconds to the member's study time. The order of the rows
 * matters, since lookups take the first match as the latest.
 */
import type { SentVideoLog } from '../../../src/domain/learning/records/videoLog'
import { hoursAgo, now } from '../../dates'
import { courseTypes, type Course } from '../courses'
import { lessonSeconds } from '../video/playAddresses'
import { membersOf } from './catalogue'
import { videosOf } from './chapters'
import { addStudyTime } from './studyTime'

interface StoredLog {
  id: number
  memberId: number
  courseId: number
  mealId: number | null
  moduleId: number
  playTime: number
  totalTime: number
  playProcess: number
  maxPlayProcess: number
  playEnd: 0 | 1
  /** The seconds watched, summed over all reports. */
  countTimePlay: number
  /** When the app last reported it. */
  createTime: string
}

/**
 * Rounds down, so a lesson reaches 100 only when it is watched to its end, and a position past the
 * end still gives 100.
 */
const percent = (part: number, whole: number) => Math.min(100, Math.floor((part * 100) / whole))

/**
 * Each member's rows must stand newest first, as nothing sorts them. The course follows from the
 * lesson: 1110121 belongs to 11101. The last number is the package it was watched from.
 */
const watched: [memberId: number, chapterId: number, at: number, daysAgo: number, meal?: number][] =
  [
    [1001, 1110121, 45, 1],
    [1001, 1110113, lessonSeconds, 1],
    [1001, 1110211, 80, 2, 11501],
    [1001, 1110112, lessonSeconds, 3],
    [1001, 2110112, 30, 4],
    [1001, 2110111, lessonSeconds, 4],
    [1001, 1110111, lessonSeconds, 6],
    // From before the course expired.
    [1001, 2210123, 70, 41],
    [1001, 2210122, lessonSeconds, 41],
    [1001, 2210121, lessonSeconds, 44],
    [1001, 2210113, lessonSeconds, 44],
    [1001, 2210112, lessonSeconds, 44],
    [1001, 2210111, lessonSeconds, 47],
    [1003, 10100110112, 60, 1],
    [1003, 10100110111, lessonSeconds, 2],
    [1003, 10100110212, 35, 3, 101001501],
    [1003, 10100110211, lessonSeconds, 3, 101001501],
    [1003, 10100110311, lessonSeconds, 42],
    [1004, 2110111, 20, 5],
  ]

/** The latest report comes first. */
let logs = watched.map(([memberId, moduleId, playTime, daysAgo, mealId], place): StoredLog => ({
  id: place + 1,
  memberId,
  courseId: Math.floor(moduleId / 100),
  mealId: mealId ?? null,
  moduleId,
  playTime,
  totalTime: lessonSeconds,
  playProcess: percent(playTime, lessonSeconds),
  maxPlayProcess: percent(playTime, lessonSeconds),
  playEnd: playTime === lessonSeconds ? 1 : 0,
  countTimePlay: playTime,
  createTime: hoursAgo(daysAgo * 24),
}))

/**
 * Without a user id nothing matches, so a guest has no logs.
 */
export const logsOf = (userId?: number) => logs.filter(({ memberId }) => memberId === userId)

/** Like the real service, this adds a row for a report without an id, even beside an older row. */
export function saveLog(memberId: number, sent: SentVideoLog, former?: StoredLog) {
  const { playTime, totalTime, countTimePlay } = sent
  const playProcess = percent(playTime, totalTime)
  // Going back in a video lowers playProcess but not the maximum: after 80 percent, a report at 30
  // stores 30 and 80. An end once reached also stays, and the last second need not be played.
  const saved: StoredLog = {
    id: former?.id ?? logs.length + 1,
    memberId,
    courseId: Number(sent.courseId),
    mealId: Number(sent.mealId) || null,
    moduleId: Number(sent.moduleId),
    playTime,
    totalTime,
    playProcess,
    maxPlayProcess: Math.max(playProcess, former?.maxPlayProcess ?? 0),
    playEnd: former?.playEnd || playTime >= totalTime - 1 ? 1 : 0,
    countTimePlay: (former?.countTimePlay ?? 0) + countTimePlay,
    createTime: now(),
  }
  // The former row is removed by identity, so it must be the object from this list and not a copy.
  logs = [saved, ...logs.filter((log) => log !== former)]
  // Passes on only this report's seconds, because the sum would count earlier ones again.
  addStudyTime(memberId, countTimePlay)
  return saved
}

/** How much of a course's videos a member has seen, in percent. */
export function learnProcess(userId: number | undefined, course: Course) {
  const courses = course.courseType === courseTypes.package ? membersOf(course).courses : [course]
  const own = logsOf(userId)
  // A lesson without a log counts as 0, so progress is the average over all videos and not just
  // those started.
  const seen = courses
    .flatMap(videosOf)
    .map(({ chapterId }) => own.find(({ moduleId }) => moduleId === chapterId)?.maxPlayProcess ?? 0)
  // A sum of 0 is returned as it is, which also avoids dividing by zero for a course without
  // videos. One lesson at 60 among 100 averages 0.6 and becomes 1.
  const sum = seen.reduce((total, part) => total + part, 0)
  // Even a few minutes of a long package count as one percent.
  return sum && Math.max(1, Math.floor(sum / seen.length))
}
