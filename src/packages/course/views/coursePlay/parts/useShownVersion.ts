import {
  loadData,
  selectCourseRelevance,
  selectReverseCourseRelevance,
} from '@/domain/course/courseApi'
import type { CourseInfo, YearVersion } from '@/domain/course/courseInfo'
import { asOwned, ownsCourse } from '@/domain/course/courseRules'
import type { OpenPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { loadable, type Loadable } from '@/request/load/loadable'
import type { RequestFlags } from '@/request/school/request'
import { useRootStore } from '@/store'
import { claimsOf } from './claims'

type Version = Partial<Pick<YearVersion, 'courseId' | 'goodsId'>>

/** The course that the page shows, and its year versions. */
export function useShownVersion(page: OpenPage) {
  const { query } = page
  const store = useRootStore()
  let wanted: Version = {}
  /**
   * The page shows a skeleton for its first course, and the small loader for another year's
   * version.
   */
  let wait: RequestFlags = silent
  /** The page's address says that the member owns the course. */
  let canplay = false
  /** The first course that has come. */
  let first: CourseInfo
  let askedVersions: Promise<unknown> | undefined
  /** Number of the latest reload, and of the latest one whose answer we used. */
  let [asked, taken] = [0, 0]

  const ask = ({ courseId, goodsId }: Version, flags = silent) =>
    loadData(
      {
        courseId,
        goodsId: goodsId || undefined,
        userId: store.uid,
        activityId: query.activityId || undefined,
        mealId: query.mealId || undefined,
      },
      flags,
    )

  const versions: Loadable<YearVersion[]> = loadable(
    () => {
      const { courseId } = first
      const reverse = { relCourseId: courseId, userId: store.uid, isNew: true }
      return ownsCourse(first)
        ? selectCourseRelevance({ courseId }, silent)
        : selectReverseCourseRelevance(reverse, silent)
    },
    { initial: [], read: ({ rows }) => rows },
  )

  /** A course also counts as owned through a package or another year's version. */
  const withStanding = (info: CourseInfo) =>
    canplay || versions.content.length ? asOwned(info) : info

  /** If a version has no chapters, tries the others, each only once. */
  async function askWithChapters(version: Version, tried: CourseInfo[] = []) {
    const answer = await ask(version, wait)
    const info = isGood(answer) && answer.data
    if (!info) return answer
    if (!askedVersions) {
      first = info
      askedVersions = versions.load()
    }
    const hasChapters = Boolean(info.chapters?.length)
    // Wait for the year versions only if they decide what to show.
    const isOwned = ownsCourse(withStanding(info))
    if (!isOwned || !hasChapters) await askedVersions
    // Without them we cannot tell whether another year's version includes this one.
    if (!isOwned && versions.failure) throw versions.failure
    const seen = [...tried, info]
    const other = versions.content.find(({ courseId, relateYear }) =>
      seen.every((known) => known.courseId != courseId && known.relateYear != relateYear),
    )
    if (hasChapters || !other || versions.content.length < 2) return answer
    const next: typeof answer = await askWithChapters(other, seen)
    return isGood(next) ? next : answer
  }

  const course = loadable(() => askWithChapters(wanted), {
    read: ({ data }) => data && withStanding(data),
  })

  return {
    course,
    versions,

    /** Loads the course of the page's address, as for a member who has just opened it. */
    loadFirst() {
      wanted = { courseId: query.id, goodsId: query.goodsId }
      wait = silent
      canplay = claimsOf(page, store.uid).isOwned
      askedVersions = undefined
      versions.clear()
      return course.load({ clear: true })
    },

    /** If this fails, the previous version stays. */
    loadVersion(version: Version) {
      wanted = version
      wait = { noToast: true }
      return course.load()
    },

    /** Reloads the shown version. Shows no message if that fails. */
    async getCourseInfo() {
      const shown = course.content
      if (!shown) return undefined
      const number = ++asked
      const answer = await ask(shown)
      const info = isGood(answer) && answer.data
      // An outdated answer would remove a note that the learner has just written.
      if (!info || number < taken || course.content?.courseId != shown.courseId) return undefined
      taken = number
      course.content = withStanding(info)
      return info
    },
  }
}
