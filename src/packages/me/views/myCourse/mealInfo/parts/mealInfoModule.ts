/*
 * Loads a course package and the member's progress in it, and prepares its courses for display by
 * subject and year. Two independent loads feed the computed values, which also follow the chosen
 * year and the saved downloads. A package that the member does not own leads away to its course
 * page.
 */
import { computed, ref } from 'vue'
import { loadData as getCourse } from '@/domain/course/courseApi'
import { ownsCourse } from '@/domain/course/courseRules'
import { coursePath } from '@/domain/course/openCourse'
import { subjectGroups } from '@/domain/course/package/subjectGroups'
import type { MemberCourse } from '@/domain/course/courseInfo'
import { definePageModule, navigateTo, pagePath, redirectTo, topPage } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/** The package's courses that the member has started, most recent first. */
const getCourseLog = memberCall<{ courseId: Id; learnProcess?: number | null }[]>(
  '/api-pro/school/member/video/summary',
)

export const mealInfoModule = definePageModule('mealInfoModule', (page) => {
  const store = useRootStore()
  const { courseId, goodsId, isComeDownload } = page.query

  const info = loadable(() =>
    courseId ? getCourse({ courseId, goodsId, userId: store.uid }, silent) : nothingToAsk(),
  )
  const courseLogs = loadable(
    () => (courseId ? getCourseLog({ userId: store.uid, courseId }, silent) : nothingToAsk()),
    { initial: [] },
  )

  const isSaved = (course: MemberCourse) =>
    store.downloadCourseArr.some((saved) => saved.courseId == course.courseId)
  const courses = computed(() => {
    const { courses: recorded, lives } = info.content ?? {}
    const all = [...(recorded ?? []), ...(lives ?? [])]
    // Query values are texts, hence '1'. In this mode recorded and live courses alike are left out
    // unless they are saved on the device.
    return isComeDownload === '1' ? all.filter(isSaved) : all
  })

  /**
   * The service sends years as numbers or texts. This makes them texts, with an empty one for no
   * year.
   */
  const yearOf = (course: MemberCourse) => String(course.relateYear ?? '')
  const relateYear = ref('')
  // The chosen year is added so that it can still be switched off when no course has it any more.
  // Years 2024, '2024' and none, with no choice made, give just ['2024'].
  const yearArr = computed(() =>
    [...new Set([...courses.value.map(yearOf), relateYear.value])].filter(Boolean),
  )
  // An empty choice lets every course through. A course without a year shows only then, and a
  // subject keeps its group even if no course is left in it.
  const subjectCourses = computed(() =>
    subjectGroups(courses.value).map((group) => ({
      ...group,
      courses: group.courses.filter((course) => ['', yearOf(course)].includes(relateYear.value)),
    })),
  )

  // The first log is the most recent one. The result is undefined when there are no logs, or when
  // that course is not among those shown.
  const lastLog = computed(() =>
    courses.value.find((course) => course.courseId == courseLogs.content[0]?.courseId),
  )
  /** Every load unfolds the subjects again. */
  const loads = ref(0)
  /** The terms from the first load. */
  let terms: { mealId: Id; canDownload: number } | undefined

  async function loadPackage() {
    if (!(await info.load()) || !info.content) return
    const { courseId: mealId, canDownload } = info.content
    // Later loads keep the first terms, even if the service then answers differently. Number is
    // needed because the text '0' would count as true by itself.
    terms ??= { mealId, canDownload: Number(canDownload) ? 1 : 0 }
    loads.value++
    // The learner may have moved on while the package was loading, and a redirect would then hit
    // another page.
    if (!ownsCourse(info.content) && topPage() === page)
      await redirectTo(coursePath({ courseId: mealId }))
  }

  // Both loads start at once, so neither waits for the other.
  const loadData = () => Promise.all([loadPackage(), courseLogs.load()])

  return {
    info,
    courseLogs,
    isOwned: computed(() => ownsCourse(info.content)),
    courses,
    subjectCourses,
    lastLog,
    loads,
    relateYear,
    yearArr,
    loadData,
    isLive: ({ courseId: id }: MemberCourse) =>
      Boolean(info.content?.lives?.some((live) => live.courseId == id)),
    learnProcessOf: (course: MemberCourse) =>
      courseLogs.content.find((log) => log.courseId == course.courseId)?.learnProcess,
    // Choosing the current year again clears the choice.
    changeYear: (year: string) => (relateYear.value = year === relateYear.value ? '' : year),
    toPlay(course: MemberCourse) {
      // Call this only after loadPackage has received a package, because terms is undefined until
      // then.
      const { mealId, canDownload } = terms!
      const query = { id: course.courseId, mealId, canplay: 1, isMeal: 1, canDownload }
      return navigateTo(pagePath('/packages/course/views/coursePlay/coursePlay', query))
    },
  }
})
