import type { Chapter } from '@/domain/course/chapter'
import { chapterRows, isFolder, isLive } from '@/domain/course/chapterTree'
import { readMoment } from '@/util/dates'

type Rule = (chapter: Chapter) => boolean

const second = 1000
export const minute = 60 * second
const hour = 60 * minute

const momentOf = (text?: string | null) => readMoment(text)?.getTime() ?? Infinity

/**
 * When a class is over that was never held. Some have no end, and the end of one across midnight may
 * have the date of its start.
 */
function endOf({ liveStartTime, liveEndTime }: Chapter) {
  const start = momentOf(liveStartTime)
  const end = momentOf(liveEndTime)
  const isMeant = start === Infinity || (start < end && end < Infinity)
  return isMeant ? end : start + 12 * hour
}

/** The school decides, because a class may begin late and take longer than planned. */
export const isOnAir: Rule = (chapter) => isLive(chapter) && chapter.liveStatus == 1

/**
 * The class to show: the one on air, preferably one that the learner may enter, or else the next
 * one that is not over. A class that the school never started does not block later ones.
 */
export function liveClass(chapters: Chapter[], mayEnter: Rule, now: number) {
  const startOf = ({ liveStartTime }: Chapter) => momentOf(liveStartTime)
  const isToCome: Rule = (chapter) =>
    isLive(chapter) && chapter.liveStatus != 3 && endOf(chapter) > now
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

/**
 * The classes above the outline. The outline contains no class outside the folders until it has
 * ended.
 */
export const classesAbove = (chapters: Chapter[], live?: Chapter) =>
  live
    ? [live, ...chapters.filter((other) => other !== live && !isFolder(other) && isOnAir(other))]
    : []

/** The first one outside the folders, or else the one of the last folder that has any. */
function classOnAir(chapters: Chapter[], mayEnter: Rule) {
  const isOpen: Rule = (chapter) => !isFolder(chapter) && isOnAir(chapter) && mayEnter(chapter)
  return (
    chapters.find(isOpen) ??
    chapters.map(({ childrens }) => childrens?.find(isOpen)).findLast(Boolean)
  )
}

/**
 * Whether the school may start a class again that is over before its planned end, because it was
 * ended by mistake or only tested.
 */
export const mayGoOn = (chapters: Chapter[], now: number) =>
  chapterRows(chapters).some((chapter) => {
    const left = momentOf(chapter.liveEndTime) - now
    return isLive(chapter) && chapter.liveStatus == 3 && left > 0 && left < 4 * hour
  })

/** When a class should begin or, while it is on air, end. */
export const nextMoment = (live: Chapter) =>
  momentOf(isOnAir(live) ? live.liveEndTime : live.liveStartTime)

/**
 * A number that grows whenever it is worth asking the school whether a class has begun or ended. It
 * starts a minute early, because the phone's clock may be slow. For a class that is very late, it
 * grows slowly.
 */
export function turnToAsk(live: Chapter, now: number) {
  const waited = now - nextMoment(live) + minute
  if (waited < 0) return 0
  const patience = 10 * minute
  const often = Math.floor(Math.min(waited, patience) / (10 * second))
  return 1 + often + Math.floor(Math.max(0, waited - patience) / minute)
}
