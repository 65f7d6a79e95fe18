import { computed, reactive, shallowRef, toRaw } from 'vue'
import { chapterRows, isVideo, outlineOf } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { isPackage } from '@/domain/course/courseRules'
import { isTrialLesson } from '@/domain/course/trialLesson'
import type { CourseRow } from '@/domain/course/types'
import { useLiveClass } from '@/domain/learning/live/useLiveClass'
import { useCourseLogs } from '@/domain/learning/playing/useCourseLogs'
import { useCoursePlayback } from '@/domain/learning/playing/useCoursePlayback'
import type { Wish } from '@/domain/learning/start/chapterToStart'
import { signInFromHome } from '@/domain/session/signInFromHome'
import { useRootStore } from '@/store'
import type { Entry } from '../entry'
import { automaticStart } from './chapterRules'
import type { ShownCourse } from './useShownCourse'

/**
 * The course whose chapters are listed: the shown one, a course of its package, or another year's
 * version.
 */
export type Selection = Pick<CourseRow, 'courseId' | 'goodsId'>

/** The chapters and handouts of the selected course, and the player. */
export function useLessons(
  shown: ShownCourse,
  { mealId }: Entry,
  askForChapters: () => Promise<unknown>,
) {
  const store = useRootStore()
  const selected = shallowRef<Selection>()
  const chapters = shallowRef<Chapter[]>([])
  const files = shallowRef<CourseInfo['files']>()
  const { videoLogs, loadLogs, awaitLogs } = useCourseLogs(() => selected.value!.courseId)

  const wantsSignIn = () => store.orgInfo.auditionType == 1 && !store.isLogin
  const mayWatch = (chapter: Chapter) => shown.isOwned || isTrialLesson(chapter)

  const playback = useCoursePlayback({
    page: 'course',
    chapters: () => chapters.value,
    logs: videoLogs,
    awaitLogs,
    mayWatch,
    filedUnder: (chapter) => ({
      courseId: chapter.courseId ?? selected.value!.courseId,
      goodsId: isPackage(shown.course.content) ? selected.value!.goodsId : shown.goodsId,
      mealId,
    }),
    definitionOf: ({ definitions }) => definitions[0]?.value ?? 'SD',
  })

  const isTrialVideo = (chapter: Chapter) => isVideo(chapter) && isTrialLesson(chapter)
  const { live, lives, door } = useLiveClass(() => chapters.value, mayWatch, askForChapters)

  function take(info: CourseInfo) {
    chapters.value = toRaw(info).chapters ?? []
    files.value = info.files
  }

  /** Lists a course and continues where the learner stopped, if `opens` allows that chapter. */
  async function select(
    selection: Selection,
    info: CourseInfo,
    opens: (chapter: Chapter) => boolean,
    wish?: Wish,
  ) {
    playback.giveWay()
    selected.value = selection
    take(info)
    const known = await loadLogs()
    // The door to a class covers the player, so start nothing behind it.
    if (!known || door.value || wantsSignIn()) return
    const first = automaticStart(chapters.value, { ...known, wish })
    if (first && opens(first)) await playback.playChapter(first, wish)
  }

  async function playChapterHandle(chapter: Chapter) {
    if (!shown.isOwned && chapter.isAudition == 0) return
    if (wantsSignIn()) return signInFromHome()
    await playback.choose(chapter)
  }

  return reactive({
    selected,
    files,
    playback,
    outline: computed(() => outlineOf(chapters.value)),
    live,
    lives,
    door,
    trial: computed(() =>
      wantsSignIn() ? chapterRows(chapters.value).find(isTrialVideo) : undefined,
    ),
    mayWatch,
    select,
    /** Nobody loses the list while they learn, even if an answer comes without one. */
    renew: (info: CourseInfo) => info.chapters?.length && take(info),
    loadLogs,
    playChapterHandle,
  })
}
