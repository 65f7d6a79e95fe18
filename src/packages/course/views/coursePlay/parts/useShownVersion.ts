import { shallowRef } from 'vue'
import {
  loadData,
  selectCourseRelevance,
  selectReverseCourseRelevance,
} from '@/domain/course/courseApi'
import type { CourseInfo, YearVersion } from '@/domain/course/courseInfo'
import type { OpenPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { failureOf, isGood, type Answer } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import type { RequestFlags } from '@/request/school/request'
import { useRootStore } from '@/store'
import { claimsOf } from './claims'

type Version = Partial<Pick<YearVersion, 'courseId' | 'goodsId'>>

/** The course that the page shows, and its year versions. */
export function useShownVersion(page: OpenPage) {
  const { query } = page
  const store = useRootStore()
  const yearCourseList = shallowRef<YearVersion[]>([])
  let wanted: Version = {}
  /** The page has an outline for its first course, and the small loader for another year's. */
  let wait: RequestFlags = silent
  /** Counts as owned: through a package, or through another year's version. */
  let canplay = false
  let askedVersions: Promise<Answer> | undefined
  /** Of the questions about the version that shows, and of the latest one whose answer was taken. */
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
  const asOwned = (info: CourseInfo) => (canplay ? { ...info, useStatus: 2 } : info)

  async function askVersions({ courseId, useStatus }: CourseInfo) {
    const reverse = { relCourseId: courseId, userId: store.uid, isNew: true }
    const answer = await (useStatus == 2
      ? selectCourseRelevance({ courseId }, silent)
      : selectReverseCourseRelevance(reverse, silent))
    yearCourseList.value = answer.rows ?? []
    if (answer.rows?.length) canplay = true
    return answer
  }

  /** A version without chapters gives way to another one, but to each only once. */
  async function askWithChapters(version: Version, tried: CourseInfo[] = []) {
    const answer = await ask(version, wait)
    const info = isGood(answer) && answer.data
    if (!info) return answer
    askedVersions ??= askVersions(info)
    const hasChapters = Boolean(info.chapters?.length)
    // Only where they decide what shows is there a reason to wait for them.
    const isOwned = asOwned(info).useStatus == 2
    const versions = isOwned && hasChapters ? undefined : await askedVersions
    // Without them it is not known whether another year's version opens this one.
    if (!isOwned && !isGood(versions)) throw failureOf(versions)
    const seen = [...tried, info]
    const other = yearCourseList.value.find(({ courseId, relateYear }) =>
      seen.every((known) => known.courseId != courseId && known.relateYear != relateYear),
    )
    if (hasChapters || !other || yearCourseList.value.length < 2) return answer
    const next: typeof answer = await askWithChapters(other, seen)
    return isGood(next) ? next : answer
  }

  const course = loadable(() => askWithChapters(wanted), {
    read: ({ data }) => data && asOwned(data),
  })

  return {
    course,
    yearCourseList,

    /** The course of the page's address, as for a member who has just come. */
    loadFirst() {
      wanted = { courseId: query.id, goodsId: query.goodsId }
      wait = silent
      canplay = claimsOf(page, store.uid).isOwned
      askedVersions = undefined
      yearCourseList.value = []
      return course.load({ clear: true })
    },

    /** When that fails, the former one stays. */
    loadVersion(version: Version) {
      wanted = version
      wait = { noToast: true }
      return course.load()
    },

    /** Asks again for the version that shows, and says nothing when it does not come. */
    async getCourseInfo() {
      const shown = course.content
      if (!shown) return undefined
      const number = ++asked
      const answer = await ask(shown)
      const info = isGood(answer) && answer.data
      // An overtaken answer would take away the note that has just been written.
      if (!info || number < taken || course.content?.courseId != shown.courseId) return undefined
      taken = number
      course.content = asOwned(info)
      return info
    },
  }
}
