import dayjs from 'dayjs'
import { hoursAgo } from '../../dates'
import type { Course } from '../courses'
import { courseWithId, membersOf } from './catalogue'

export interface Owned {
  userId: number
  courseId: number
  /** When the member bought or claimed it. It is valid for a year. */
  since: string
  /** 1 while the member still has to sign its agreement. */
  agreementStatus: 0 | 1
}

const bought = (userId: number, courseId: number, daysAgo: number, agreementStatus: 0 | 1 = 0) => ({
  userId,
  courseId,
  since: hoursAgo(daysAgo * 24),
  agreementStatus,
})

/** The newest first. */
const owned: Owned[] = [
  // Too new to download.
  bought(1001, 11102, 3),
  ...[11101, 11103, 11104, 11501, 11201, 11205, 11106, 11108, 11601, 21101].map((courseId, place) =>
    bought(1001, courseId, 40 + place),
  ),
  // A lecture that is over, one that is running, and a handout set.
  ...[11604, 11605, 11701].map((courseId) => bought(1001, courseId, 55)),
  bought(1001, 21501, 60, 1),
  // Last year's version, which also opens this year's.
  bought(1001, 11177, 300),
  bought(1001, 22101, 400),
  ...[101001101, 101001102, 101001501, 101001201, 101001104].map((courseId) =>
    bought(1003, courseId, 45),
  ),
  bought(1003, 101001502, 50, 1),
  bought(1003, 101001103, 400),
  bought(1004, 21101, 20),
]

export const validEnd = ({ since }: Owned) => dayjs(since).add(1, 'year')

export const isValid = (entry: Owned) => validEnd(entry).isAfter(dayjs())

/** Includes courses that have expired. */
export const ownedBy = (userId?: number) => owned.filter((entry) => entry.userId === userId)

/** What lets a member into a course: the course itself, or the package that they open it from. */
export function ownership(userId: number | undefined, { courseId }: Course, mealId?: unknown) {
  const meal = mealId ? courseWithId(mealId) : undefined
  const inMeal = meal && Object.values(membersOf(meal)).flat()
  const ids = [courseId, inMeal?.some((course) => course.courseId === courseId) && meal?.courseId]
  return ownedBy(userId).find((entry) => ids.includes(entry.courseId) && isValid(entry))
}

/** Gives the member a course from now on, after a claim or a paid order. */
export function own(userId: number, courseId: number, agreementStatus: 0 | 1 = 0) {
  const former = owned.findIndex((entry) => entry.userId === userId && entry.courseId === courseId)
  if (former >= 0) owned.splice(former, 1)
  owned.unshift(bought(userId, courseId, 0, agreementStatus))
}
