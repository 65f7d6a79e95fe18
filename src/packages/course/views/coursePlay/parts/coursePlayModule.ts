import { computed, reactive, shallowRef, watch } from 'vue'
import { outlineOf } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { YearVersion } from '@/domain/course/courseInfo'
import { ownsCourse } from '@/domain/course/courseRules'
import { isTrialLesson } from '@/domain/course/trialLesson'
import { useLiveClass } from '@/domain/learning/live/useLiveClass'
import { useCourseLogs } from '@/domain/learning/playing/useCourseLogs'
import { useCoursePlayback } from '@/domain/learning/playing/useCoursePlayback'
import { coursePlayProcess } from '@/domain/learning/records/progress'
import type { Wish } from '@/domain/learning/start/chapterToStart'
import { definePageModule } from '@/platform/pages'
import { useRootStore } from '@/store'
import { claimsOf } from './claims'
import { firstVideo } from './firstVideo'
import { useShownVersion } from './useShownVersion'

const tapLock = 1000

export const coursePlayModule = definePageModule('coursePlayModule', (page) => {
  const { query } = page
  const store = useRootStore()
  const { course, versions, loadFirst, loadVersion, getCourseInfo } = useShownVersion(page)
  const isOwned = computed(() => ownsCourse(course.content))
  const mayWatch = (chapter: Chapter) => isOwned.value || isTrialLesson(chapter)

  /** Kept apart from the course, which is reloaded on every return to the page. */
  const tree = shallowRef<Chapter[]>([])
  const { videoLogs, lacksLogs, loadLogs, awaitLogs, forgetLogs } = useCourseLogs(
    () => course.content!.courseId,
  )
  /** While the learning records are missing, do not claim that the learner has studied nothing. */
  const chapters = computed(() =>
    lacksLogs.value ? tree.value : coursePlayProcess(tree.value, videoLogs.value),
  )

  const playback = useCoursePlayback({
    page: 'play',
    chapters: () => tree.value,
    logs: videoLogs,
    awaitLogs,
    mayWatch,
    filedUnder: (chapter) => ({
      courseId: chapter.courseId ?? course.content!.courseId,
      goodsId: course.content!.goodsId,
      mealId: query.mealId || undefined,
    }),
    definitionOf: ({ definitions }) =>
      (definitions.find(({ value }) => value === 'SD') ?? definitions[0])?.value ?? 'SD',
  })

  /** Shows the course that has just loaded, and plays it from where the learner stopped. */
  async function begin(wish: Wish = {}) {
    playback.clear()
    forgetLogs()
    tree.value = course.content?.chapters ?? []
    if (!course.content || !isOwned.value) return
    const known = await loadLogs()
    // The door to a class covers the player, so start nothing behind it.
    if (!known || door.value) return
    const first = firstVideo(tree.value, known.logs, wish)
    if (first) await playback.playChapter(first, wish)
  }

  async function loadData() {
    if (await loadFirst()) void begin(claimsOf(page, store.uid).wish)
  }

  /** What the learner is writing. The panes go when a sign-in ends, and come back after the next. */
  const drafts = reactive({ question: '', pictures: [] as string[], note: '', isHard: false })

  // Leave nothing of one member's course for the next.
  watch(
    () => store.uid,
    () => {
      forgetLogs()
      playback.clear()
      course.clear()
    },
  )

  let lastTap = -Infinity

  async function playChapterHandle(chapter: Chapter, second?: number) {
    if (performance.now() - lastTap < tapLock) return
    lastTap = performance.now()
    await playback.choose(chapter, second)
  }

  /** Reloads the course: the school adds lessons and replays, and a class begins or ends. */
  async function getChapters() {
    const info = await getCourseInfo()
    // Nobody loses the list while they learn, even if an answer comes without one.
    if (info?.chapters?.length) tree.value = info.chapters
  }
  const { live, lives, door } = useLiveClass(() => tree.value, mayWatch, getChapters)

  return {
    course,
    isOwned,
    versions,
    playback,
    drafts,
    chapters,
    outline: computed(() => outlineOf(chapters.value)),
    live,
    lives,
    door,
    getCourseInfo,
    loadData,
    playChapterHandle,

    /** Beginning again would restart the video. */
    show: () => (course.content ? getChapters() : course.isLoading || loadData()),

    async changeYear(version: YearVersion) {
      if (version.courseId == course.content?.courseId) return
      playback.forgetTap()
      if (await loadVersion(version)) await begin()
    },

    /** Jumps to the moment at which the learner wrote a note or a question. */
    skipTime(chapter: Chapter, seconds: number) {
      if (chapter.chapterId == playback.video?.chapter.chapterId) playback.seek(seconds)
      else void playChapterHandle(chapter, seconds)
    },
  }
})
