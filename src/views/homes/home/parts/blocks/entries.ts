/*
 * Builds the entries that a home page can show, each with a label, icon and target page. Most
 * targets are fixed, but those for daily and chapter practice depend on the learner's practice
 * records. `homeEntries` reads these when it is called, so it has to be called again once they
 * have loaded or changed. Templates can then pick entries by their names, which `EntryName` lists.
 */
import type { Component } from 'vue'
import IconBook from '~icons/fluent-color/book-open-24'
import IconCheck from '~icons/fluent-color/checkbox-24'
import IconCourses from '~icons/fluent-color/book-star-24'
import IconDates from '~icons/fluent-color/calendar-clock-24'
import IconEnrol from '~icons/fluent-color/clipboard-text-edit-24'
import IconFiles from '~icons/fluent-color/document-folder-24'
import IconGift from '~icons/fluent-color/gift-24'
import IconLectures from '~icons/fluent-color/people-team-24'
import IconLives from '~icons/fluent-color/video-24'
import IconNews from '~icons/fluent-color/news-24'
import IconNotebook from '~icons/fluent-color/notebook-24'
import IconTeachers from '~icons/fluent-color/person-starburst-24'
import { pagePath, type PageAddress, type PagePath } from '@/platform/pages'
import type { practiceRecords, PracticeRecord } from '@/domain/exam/practiceRecords'

/** What an entry shows, and the arguments for `toPage` of the store. */
export interface Entry {
  label: string
  icon: Component
  page: PageAddress
  /** Open to guests. */
  allow?: true
}

/**
 * Derived from `practiceRecords`, so a change to what that returns shows up here as a type error.
 */
type Practice = ReturnType<typeof practiceRecords>

/**
 * With a subject id, the address carries the id and the name. Without one, it is the bare path,
 * with no query at all, unlike `withSubject`, which sends the text 'null' in their place.
 */
const practicePage = (path: PagePath, { subjectId, subjectName }: PracticeRecord) =>
  subjectId ? pagePath(path, { curSubjectId: subjectId, curSubjectName: subjectName }) : path

/**
 * Takes the subject from the daily record, which may differ from that of the chapters, so the two
 * links can open different subjects.
 */
export const dailyPage = ({ everyDayData }: Practice) =>
  practicePage('/packages/exam/everyDay/everyDay', everyDayData.content)
export const chaptersPage = ({ knowledgeData }: Practice) =>
  practicePage('/packages/exam/chapter/chapter', knowledgeData.content)

/**
 * A constant, so its type is `true` and not `boolean`, which `Entry` would refuse. Entries that
 * mention it are open to guests. Those for the learner's own lives, free courses, daily practice
 * and chapters leave it out.
 */
const allow = true
/**
 * `as const` keeps the path as part of the type; otherwise the result would be just a string.
 * `news` and `examNews` both open tab 0 and differ only in their label, while `examDates` opens
 * tab a.
 */
const examGuide = (tab: string) =>
  `/packages/home/pages/examination/examination?tab=${tab}` as const

/** The entries from which the templates choose. */
export const homeEntries = (practice: Practice) =>
  ({
    myCourses: { label: '我的课程', icon: IconCourses, page: '/views/study/study', allow },
    myLives: {
      label: '我的直播',
      icon: IconLives,
      page: '/packages/me/views/myCourse/myCourse?active=0',
    },
    freeCourses: {
      label: '免费领课',
      icon: IconGift,
      page: '/packages/course/views/freeCourses/freeCourses',
    },
    enrol: {
      label: '选课报名',
      icon: IconEnrol,
      page: '/packages/home/pages/courses/courses?type=5',
      allow,
    },
    examDates: { label: '考试时间', icon: IconDates, page: examGuide('a'), allow },
    news: { label: '资讯动态', icon: IconNews, page: examGuide('0'), allow },
    examNews: { label: '考试动态', icon: IconNews, page: examGuide('0'), allow },
    downloads: {
      label: '资料下载',
      icon: IconFiles,
      page: '/packages/course/views/pagesCourse/pagesCourse',
      allow,
    },
    daily: { label: '每日一练', icon: IconCheck, page: dailyPage(practice) },
    chapters: { label: '章节练习', icon: IconNotebook, page: chaptersPage(practice) },
    lives: {
      label: '近期直播',
      icon: IconLives,
      page: '/packages/home/pages/courses/courses?type=2',
      allow,
    },
    lectures: {
      label: '面授讲座',
      icon: IconLectures,
      page: '/packages/course/views/faceCourse/faceList/faceList',
      allow,
    },
    books: {
      label: '购买书籍',
      icon: IconBook,
      page: '/packages/course/views/bookCourse/bookListCourse/bookListCourse',
      allow,
    },
    teachers: {
      label: '专业师资',
      icon: IconTeachers,
      page: '/packages/home/pages/teacherTeam/teacherTeam',
      allow,
    },
  }) satisfies Record<string, Entry>

/**
 * This works because `homeEntries` uses `satisfies`: each entry is checked, yet the keys keep
 * their exact names. With `Record<string, Entry>` as its return type, any string would pass as a
 * name. A new entry is included here by itself, and a removed one causes a type error wherever its
 * name is still used.
 */
export type EntryName = keyof ReturnType<typeof homeEntries>
