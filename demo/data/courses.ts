import { thisYear } from '../dates'
import { books, freeClasses, handoutSets, lectures, packages, type Offer } from './courseTables'
import { lectureDate } from './lectureDates'
import { liveTimes, type LiveTime } from './lives'
import { picture } from './pictures'
import type { Studied } from './studied'
import { teachersOf, type Teacher } from './teachers'

export const courseTypes = {
  video: 1,
  live: 2,
  book: 4,
  package: 5,
  lecture: 6,
  handouts: 7,
} as const

export interface Course extends Partial<LiveTime> {
  courseId: number
  /** The shop's product that sells it. Free courses have none. */
  goodsId: number | null
  courseName: string
  courseType: number
  className: string
  hours: number | null
  totalTimes: number
  icon: string
  iconZfx: string
  salePrice: number
  primaryPrice: number
  isFreeGet: 0 | 1
  isFree: 0 | 1
  useNum: number
  majorId: number
  majorName: string
  subjectId: number | null
  subjectName: string
  teachers: Teacher[]
  classdateText?: string
  courseFacesale?: { classdate: string; classdateText?: string } | null
}

/**
 * All courses of a major, numbered within it: 11203 is the third live of major 11, and the shop
 * sells it as 511203.
 */
export function coursesOf(major: Studied): Course[] {
  if (major.subjects.length === 0) return []
  const { video, live, book, package: whole, lecture } = courseTypes
  const times = liveTimes()
  const subjectOf = (place: number) => major.subjects[place % major.subjects.length]!

  const bySubject = major.subjects.map(({ label }, place) =>
    course(major, video, place + 1, subjectClass(label, place), subjectOf(place)),
  )
  const free = freeClasses.map((offer, place) => ({
    ...course(major, video, place + 51, offer),
    // The second one is only free for a while, so it still has a list price.
    salePrice: place ? offer.listPrice : 0,
  }))
  const lives = times.map((time, place) => ({
    ...course(major, live, place + 1, liveClass(subjectOf(place).label, place), subjectOf(place)),
    ...time,
  }))
  return [
    ...packages.map((offer, place) => course(major, whole, place + 1, offer)),
    ...bySubject,
    ...free,
    ...lives,
    ...books.map((offer, place) => course(major, book, place + 1, offer)),
    ...lectures.map((offer, place) => ({
      ...course(major, lecture, place + 1, offer),
      ...lectureDate(place),
    })),
  ]
}

/**
 * Members claim and buy these like courses, but no list of courses shows them. Every third one is
 * about a single subject.
 */
export const handoutSetsOf = (major: Studied) =>
  (major.subjects.length ? handoutSets : []).map((offer, place) =>
    course(
      major,
      courseTypes.handouts,
      place + 1,
      offer,
      place % 3 === 2 ? major.subjects[0] : undefined,
    ),
  )

const subjectClass = (subject: string, place: number): Offer => ({
  name: `${subject}精讲`,
  cover: `${subject}精讲`,
  className: '精讲班',
  hours: 12 + place * 2,
  price: 299 + place * 20,
  listPrice: 499,
})

const liveClass = (subject: string, place: number): Offer => ({
  name: `${subject}考点精讲（第${'一二三四五六七八'[place]}讲）`,
  cover: `${subject}考点精讲`,
  className: '直播课',
  hours: 1.5,
  price: place % 3 === 0 ? 0 : 49,
  listPrice: 99,
})

function course(
  major: Studied,
  courseType: number,
  number: number,
  offer: Offer,
  subject?: { value: number; label: string },
): Course {
  const courseId = major.id * 1000 + courseType * 100 + number
  const isFree = offer.price === 0 ? 1 : 0
  const first = number % 3
  // Some free courses have no cover, as happens in every school.
  const cover =
    isFree && number % 3 === 0
      ? ''
      : picture('cover', { title: offer.cover, tag: offer.className, about: major.name })
  return {
    courseId,
    goodsId: isFree ? null : Number(`5${courseId}`),
    courseName: offer.name
      .replace('@', major.name)
      // The name of a year's training already contains the year.
      .replace(/^#年(?=\d)/, '')
      .replace('#', String(thisYear() + 1)),
    courseType,
    className: offer.className,
    hours: offer.hours || null,
    totalTimes: offer.hours * 3600,
    icon: cover,
    iconZfx: cover,
    salePrice: offer.price,
    primaryPrice: offer.listPrice,
    isFreeGet: isFree,
    isFree,
    useNum: (courseId * 37) % 2400,
    majorId: major.id,
    majorName: major.name,
    subjectId: subject?.value ?? null,
    subjectName: subject?.label ?? '',
    teachers: courseType === courseTypes.book ? [] : teachersOf(major.id).slice(first, first + 2),
  }
}
