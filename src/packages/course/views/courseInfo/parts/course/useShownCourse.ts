import { computed, reactive, ref, shallowRef } from 'vue'
import { studyRegion } from '@/domain/course/claimCourse'
import { loadData, type AskedCourse } from '@/domain/course/courseApi'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { silent } from '@/request/school/calls'
import { failureOf, isGood, type Failure } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import type { RequestFlags } from '@/request/school/request'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import type { Id, Region } from '@/store/types'
import type { Entry } from '../entry'

export type ShownCourse = ReturnType<typeof useShownCourse>

/** The course that the page offers, and every question to the school about it or its parts. */
export function useShownCourse(entry: Entry) {
  const store = useRootStore()
  const chosenArea = shallowRef<Region>()
  const area = computed(() => chosenArea.value ?? (store.adress || undefined))
  /** The product that sells the course. It stays when another of its SKUs is chosen. */
  const goodsId = ref<Id | null>()
  /** The course as the product of the selected version or member course shows it. */
  const throughSelected = shallowRef<CourseInfo>()
  const isChanging = ref(false)
  /** The page has been returned to, and the course may have been bought since. */
  const isRenewing = ref(false)
  /** Why the last return to the page did not learn whether the course is the member's by now. */
  const refreshFailure = shallowRef<Failure>()
  const hasClosed = useHasClosed()
  let latest = 0
  /** The member for whom the shown record was answered. */
  let answeredFor = store.uid

  const forMember = (wanted: AskedCourse, region = area.value): AskedCourse => ({
    courseId: wanted.courseId,
    goodsId: wanted.goodsId || undefined,
    userId: store.uid,
    activityId: entry.activityId,
    regionId: studyRegion(region)?.value,
  })
  const course = loadable(() => loadData(forMember(entry), silent))
  const initData = computed(() => throughSelected.value ?? course.content)

  /** Nothing when it is refused, or when a change was asked for meanwhile. */
  async function ask(asked: AskedCourse, flags?: RequestFlags, failed?: (why: Failure) => void) {
    const number = latest
    const answer = await loadData(asked, flags)
    if (number !== latest || hasClosed()) return undefined
    isChanging.value = false
    if (!isGood(answer)) failed?.(failureOf(answer))
    return (isGood(answer) && answer.data) || undefined
  }

  /** For what the learner has chosen. Of several choices on their way only the last is answered. */
  function askForChange(asked: AskedCourse) {
    latest++
    isChanging.value = true
    return ask(asked)
  }

  /** For what the page renews by itself: it gives way to any choice, and says nothing. */
  const askAgain = async (asked: AskedCourse, failed?: (why: Failure) => void) =>
    isChanging.value ? undefined : ask(forMember(asked), silent, failed)

  function show(info: CourseInfo) {
    course.fill(info)
    throughSelected.value = refreshFailure.value = undefined
    answeredFor = store.uid
  }

  function refreshFailed(why: Failure) {
    // What one member owns is not the next one's.
    if (answeredFor != store.uid) show({ ...course.content!, useStatus: null })
    if (!store.isLogin || course.content?.useStatus == 2) return
    refreshFailure.value = why
    tellFailure(why)
  }

  return reactive({
    course,
    /** What the foot goes by. */
    initData,
    isOwned: computed(() => course.content?.useStatus == 2),
    goodsId,
    area,
    isChanging,
    isRenewing,
    refreshFailure,
    askForChange,
    askAgain,

    async loadFirst() {
      if (!(await course.load({ clear: true }))) return undefined
      answeredFor = store.uid
      goodsId.value = course.content?.goodsId
      return course.content
    },

    /** Course and region change together with a good answer, and else not at all. */
    async reload(wanted: AskedCourse, region?: Region) {
      const info = await askForChange(forMember(wanted, region))
      if (!info) return undefined
      show(info)
      chosenArea.value = region ?? chosenArea.value
      return info
    },

    /** Leaves the shown record as it is. */
    reloadChapters: (wanted: AskedCourse) => askForChange(forMember(wanted)),

    /** Does not wait for the school to say so too. */
    markOwned: () => show({ ...course.content!, useStatus: 2 }),

    async getCourseInfo(selectGoodsId?: Id | null) {
      const { courseId } = course.content!
      isRenewing.value = true
      const [info, other] = await Promise.all([
        askAgain({ courseId, goodsId: goodsId.value }, refreshFailed),
        selectGoodsId == goodsId.value ? undefined : askAgain({ courseId, goodsId: selectGoodsId }),
      ])
      isRenewing.value = false
      if (isChanging.value || courseId != course.content?.courseId) return
      if (info) show(info)
      if (other) throughSelected.value = other
    },
  })
}
