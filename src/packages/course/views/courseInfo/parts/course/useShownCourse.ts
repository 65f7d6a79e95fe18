import { computed, reactive, ref, shallowRef } from 'vue'
import { studyRegion } from '@/domain/course/claimCourse'
import { loadData, type AskedCourse } from '@/domain/course/courseApi'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { asOwned, isFree, ownsCourse } from '@/domain/course/courseRules'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { repeated, silent } from '@/request/school/calls'
import { failureOf, isGood, type Failure } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import type { RequestFlags } from '@/request/school/request'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import type { Id, Region } from '@/store/types'
import type { Entry } from '../entry'

export type ShownCourse = ReturnType<typeof useShownCourse>

/** The course that the page offers, and all requests for it and its parts. */
export function useShownCourse(entry: Entry) {
  const store = useRootStore()
  const chosenArea = shallowRef<Region>()
  const area = computed(() => studyRegion(chosenArea.value))
  /** The product that sells the course. Choosing another of its SKUs does not change it. */
  const goodsId = ref<Id | null>()
  /**
   * The course as the school returns it for the product of the selected version or package course.
   */
  const throughSelected = shallowRef<CourseInfo>()
  const isChanging = ref(false)
  /**
   * The learner is back on the page and may have bought the course, so its record is being
   * reloaded.
   */
  const isRenewing = ref(false)
  /**
   * Why the last return to the page could not find out whether the member owns the course by now.
   */
  const refreshFailure = shallowRef<Failure>()
  const hasClosed = useHasClosed()
  let latest = 0
  /** The member whom the shown record belongs to. */
  let answeredFor = store.uid

  const forMember = (wanted: AskedCourse, region = area.value): AskedCourse => ({
    courseId: wanted.courseId,
    goodsId: wanted.goodsId || undefined,
    userId: store.uid,
    activityId: entry.activityId,
    regionId: region?.value,
  })
  const course = loadable(() => loadData(forMember(entry), silent))
  const initData = computed(() => throughSelected.value ?? course.content)

  /**
   * Resolves with nothing if the school refuses, or if the learner has asked for a change
   * meanwhile.
   */
  async function ask(asked: AskedCourse, flags?: RequestFlags, failed?: (why: Failure) => void) {
    const number = latest
    const answer = await loadData(asked, flags)
    if (number !== latest || hasClosed()) return undefined
    isChanging.value = false
    if (!isGood(answer)) failed?.(failureOf(answer))
    return (isGood(answer) && answer.data) || undefined
  }

  /**
   * Requests what the learner has chosen. Only the last of several pending choices gets an answer.
   */
  function askForChange(asked: AskedCourse) {
    latest++
    isChanging.value = true
    return ask(asked)
  }

  /** Reloads a course without being asked to: it gives way to any choice and shows no messages. */
  const askAgain = async (asked: AskedCourse, failed?: (why: Failure) => void) =>
    isChanging.value ? undefined : ask(forMember(asked), silent, failed)

  function show(info: CourseInfo) {
    course.fill(info)
    throughSelected.value = refreshFailure.value = undefined
    answeredFor = store.uid
  }

  function refreshFailed(why: Failure) {
    // The next member does not own what this one owned.
    if (answeredFor != store.uid) show({ ...course.content!, useStatus: null })
    if (!store.isLogin || ownsCourse(course.content)) return
    refreshFailure.value = why
    tellFailure(why)
  }

  return reactive({
    course,
    /** The record that the buttons at the foot are based on. */
    initData,
    isFree: computed(() => isFree(initData.value ?? {})),
    isOwned: computed(() => ownsCourse(course.content)),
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

    /** Changes course and region together, and only if the request succeeds. */
    async reload(wanted: AskedCourse, region?: Region) {
      const info = await askForChange(forMember(wanted, region))
      if (!info) return undefined
      show(info)
      chosenArea.value = region ?? chosenArea.value
      return info
    },

    /** Does not change the shown record. */
    reloadChapters: (wanted: AskedCourse) => askForChange(forMember(wanted)),

    /** Shows the course as owned without waiting for the school to confirm it. */
    markOwned: () => show(asOwned(course.content!)),

    /** Asks without any message, and without changing the page. */
    async isOwnedByNow() {
      const asked = { courseId: course.content?.courseId, goodsId: goodsId.value }
      return !isChanging.value && ownsCourse(await ask(forMember(asked), repeated))
    },

    /** Resolves with the record for the selected product, if it has come. */
    async getCourseInfo(selectGoodsId?: Id | null) {
      const { courseId } = course.content!
      const isSame = selectGoodsId == goodsId.value
      isRenewing.value = true
      const [info, other] = await Promise.all([
        askAgain({ courseId, goodsId: goodsId.value }, refreshFailed),
        isSame ? undefined : askAgain({ courseId, goodsId: selectGoodsId }),
      ])
      isRenewing.value = false
      if (isChanging.value || courseId != course.content?.courseId) return undefined
      if (info) show(info)
      if (other) throughSelected.value = other
      return isSame ? info : other
    },
  })
}
