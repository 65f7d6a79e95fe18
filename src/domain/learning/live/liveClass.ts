import type { Chapter } from '@/domain/course/chapter'
import { chapterRows, isFolder, isLive } from '@/domain/course/chapterTree'
import { readMoment } from '@/util/dates'

type Rule = (chapter: Chapter) => boolean

const second = 1000
const minute = 60 * second

const momentOf = (text?: string | null) => readMoment(text)?.getTime() ?? Infinity

/** As the school says: a class begins late, and goes on for longer than it was meant to. */
export const isOnAir: Rule = (chapter) => isLive(chapter) && chapter.liveStatus == 1

/**
 * The class that counts: the one on air, if possible one that the learner may enter, else the next
 * that is not over. One that the school never began holds up no later one.
 */
export function liveClass(chapters: Chapter[], mayEnter: Rule, now: number) {
  const startOf = ({ liveStartTime }: Chapter) => momentOf(liveStartTime)
  const isToCome: Rule = (chapter) =>
    isLive(chapter) && chapter.liveStatus != 3 && momentOf(chapter.liveEndTime) > now
  return (
    classOnAir(chapters, mayEnter) ??
    classOnAir(chapters, () => true) ??
    chapterRows(chapters)
      .filter(isToCome)
      .reduce<Chapter | undefined>(
        (next, other) => (next && startOf(next) <= startOf(other) ? next : other),
        undefined,
      )
  )
}

/** What stands above the outline, which has no class outside the folders before that has ended. */
export const classesAbove = (chapters: Chapter[], live?: Chapter) =>
  live
    ? [live, ...chapters.filter((other) => other !== live && !isFolder(other) && isOnAir(other))]
    : []

/** The first outside the folders, else that of the last folder that has one. */
function classOnAir(chapters: Chapter[], mayEnter: Rule) {
  const isOpen: Rule = (chapter) => !isFolder(chapter) && isOnAir(chapter) && mayEnter(chapter)
  return (
    chapters.find(isOpen) ??
    chapters.map(({ childrens }) => childrens?.find(isOpen)).findLast(Boolean)
  )
}

/** When a class is meant to begin or, once it is on air, to end. */
export const nextMoment = (live: Chapter) =>
  momentOf(isOnAir(live) ? live.liveEndTime : live.liveStartTime)

/**
 * Goes up whenever it is worth asking the school whether a class has begun or ended. That begins a
 * minute early, since the phone's clock may be behind. For one that is very late it is seldom.
 */
export function turnToAsk(live: Chapter, now: number) {
  const waited = now - nextMoment(live) + minute
  if (waited < 0) return 0
  const patience = 10 * minute
  const often = Math.floor(Math.min(waited, patience) / (10 * second))
  return 1 + often + Math.floor(Math.max(0, waited - patience) / minute)
}
