import { computed, shallowRef, watch } from 'vue'
import { chapterWithId, outlineOf } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { YearVersion } from '@/domain/course/courseInfo'
import { useLiveClass } from '@/domain/learning/live/useLiveClass'
import { useCourseLogs } from '@/domain/learning/playing/useCourseLogs'
import { useCoursePlayback } from '@/domain/learning/playing/useCoursePlayback'
import { coursePlayProcess } from '@/domain/learning/records/progress'
import type { Wish } from '@/domain/learning/start/chapterToStart'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { claimsOf } from './claims'
import { firstVideo } from './firstVideo'
import { useShownVersion } from './useShownVersion'

const tapLock = 1000

export const coursePlayModule = definePageModule('coursePlayModule', (page) => {
  const { query } = page
  const store = useRootStore()
  const { course, yearCourseList, loadFirst, loadVersion, getCourseInfo } = useShownVersion(page)
  const isOwned = computed(() => course.content?.useStatus == 2)
  const mayWatch = ({ isAudition }: Chapter) =>
    isOwned.value || (isAudition == 1 && store.hasAuditions)

  /** Apart from the course, which is asked for again at every return. */
  const tree = shallowRef<Chapter[]>([])
  const { videoLogs, lacksLogs, loadLogs, awaitLogs, forgetLogs } = useCourseLogs(
    () => course.content!.courseId,
  )
  /** Without its records a course must not say that nothing of it was studied. */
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

  /** Takes the course that has just come, and plays it where the learner stopped. */
  async function begin(wish: Wish = {}) {
    playback.clear()
    forgetLogs()
    tree.value = course.content?.chapters ?? []
    if (!course.content || !isOwned.value) return
    const known = await loadLogs()
    // Nothing plays behind the door to a class.
    if (!known || door.value) return
    const first = firstVideo(tree.value, known.logs, wish)
    if (first) await playback.playChapter(first, wish)
  }

  async function loadData() {
    if (await loadFirst()) void begin(claimsOf(page, store.uid).wish)
  }

  // Nothing of one member's course is left for the next.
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

  /** For a class that may have begun or ended. */
  async function getChapters() {
    const info = await getCourseInfo()
    if (info) tree.value = info.chapters ?? []
  }
  const { live, lives, door } = useLiveClass(() => tree.value, mayWatch, getChapters)

  return {
    course,
    isOwned,
    yearCourseList,
    playback,
    chapters,
    outline: computed(() => outlineOf(chapters.value)),
    live,
    lives,
    door,
    getCourseInfo,
    loadData,
    playChapterHandle,

    /** Loading everything again would start the video anew. */
    show() {
      if (!course.content) return course.isLoading || loadData()
      return live.value ? getChapters() : getCourseInfo()
    },

    async changeYear(version: YearVersion) {
      if (version.courseId != course.content?.courseId && (await loadVersion(version)))
        await begin()
    },

    /** Goes to the moment at which a note or a question was written. */
    skipTime(chapterId: Id | null | undefined, seconds: number) {
      const chapter = chapterWithId(tree.value, chapterId)
      if (!chapter) toast('未找到该课程')
      else if (chapterId == playback.video?.chapter.chapterId) playback.seek(seconds)
      else void playChapterHandle(chapter, seconds)
    },
  }
})
