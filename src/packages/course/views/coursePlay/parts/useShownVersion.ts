import { ref, shallowRef } from 'vue'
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
  const haveYearsCome = ref(false)
  let wanted: Version = {}
  /**
   * The page shows a skeleton for its first course, and the small loader for another year's
   * version.
   */
  let wait: RequestFlags = silent
  /** True if the course counts as owned through a package or another year's version. */
  let canplay = false
  let askedVersions: Promise<Answer> | undefined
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
  const asOwned = (info: CourseInfo) => (canplay ? { ...info, useStatus: 2 } : info)

  async function askVersions({ courseId, useStatus }: CourseInfo) {
    const reverse = { relCourseId: courseId, userId: store.uid, isNew: true }
    const answer = await (useStatus == 2
      ? selectCourseRelevance({ courseId }, silent)
      : selectReverseCourseRelevance(reverse, silent))
    yearCourseList.value = answer.rows ?? []
    haveYearsCome.value = true
    if (answer.rows?.length) canplay = true
    return answer
  }

  /** If a version has no chapters, tries the others, each only once. */
  async function askWithChapters(version: Version, tried: CourseInfo[] = []) {
    const answer = await ask(version, wait)
    const info = isGood(answer) && answer.data
    if (!info) return answer
    askedVersions ??= askVersions(info)
    const hasChapters = Boolean(info.chapters?.length)
    // Wait for the year versions only if they decide what to show.
    const isOwned = asOwned(info).useStatus == 2
    const versions = isOwned && hasChapters ? undefined : await askedVersions
    // Without them we cannot tell whether another year's version includes this one.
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
    haveYearsCome,

    /** Loads the course of the page's address, as for a member who has just opened it. */
    loadFirst() {
      wanted = { courseId: query.id, goodsId: query.goodsId }
      wait = silent
      canplay = claimsOf(page, store.uid).isOwned
      askedVersions = undefined
      yearCourseList.value = []
      haveYearsCome.value = false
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
      course.content = asOwned(info)
      return info
    },
  }
}
