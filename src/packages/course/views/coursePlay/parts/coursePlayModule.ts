import { computed, ref, shallowRef, watch } from 'vue'
import { chapterWithId, liveOnAir, outlineOf } from '@/domain/course/chapterTree'
import type { Chapter, VideoLog, YearVersion } from '@/domain/course/records'
import { usePlayback } from '@/domain/learning/playing/usePlayback'
import { getVideoLogs } from '@/domain/learning/records/getVideoLogs'
import { coursePlayProcess } from '@/domain/learning/records/progress'
import type { Wish } from '@/domain/learning/start/chapterToStart'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { quiet } from '@/request/calls'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { firstStart, getLiveCourse, resumeAt } from './chapterRules'
import { useCourse } from './useCourse'

const tapLock = 1000

export const coursePlayModule = definePageModule('coursePlayModule', ({ query }) => {
  const store = useRootStore()
  const { course, yearCourseList, loadFirst, loadVersion, getCourseInfo } = useCourse(query)
  const isOwned = computed(() => course.content?.useStatus == 2)
  const mayWatch = ({ isAudition }: Chapter) => isOwned.value || isAudition == 1

  /** Apart from the course, which is asked for again at every return. */
  const tree = shallowRef<Chapter[]>([])
  const videoLogs = shallowRef<VideoLog[]>([])
  /** Without its records a course must not say that nothing of it was studied. */
  const lacksLogs = ref(false)
  const chapters = computed(() =>
    lacksLogs.value ? tree.value : coursePlayProcess(tree.value, videoLogs.value),
  )

  const playback = usePlayback({
    chapters: () => tree.value,
    logs: videoLogs,
    mayWatch,
    resumeAt,
    filedUnder: (chapter) => ({
      courseId: chapter.courseId ?? course.content!.courseId,
      goodsId: course.content!.goodsId,
      mealId: query.mealId || undefined,
    }),
    definitionOf: ({ definitions }) =>
      (definitions.find(({ value }) => value === 'SD') ?? definitions[0])?.value ?? 'SD',
  })

  let logsOnTheirWay: Promise<unknown> | undefined

  function askLogs() {
    const asked = getVideoLogs(course.content!.courseId, quiet).then((logs) => {
      if (asked !== logsOnTheirWay) return undefined
      lacksLogs.value = !logs
      if (logs) videoLogs.value = logs
      return { logs }
    })
    logsOnTheirWay = asked
    return asked
  }

  /** Takes the course that has just come, and plays it where the learner stopped. */
  async function begin(wish: Wish = {}) {
    playback.clear()
    videoLogs.value = []
    lacksLogs.value = false
    tree.value = course.content?.chapters ?? []
    if (!course.content || !isOwned.value) return
    const live = (playback.liveChapterIn = liveOnAir(tree.value, mayWatch))
    const known = await askLogs()
    if (!known) return
    // A live on air goes before the chapter to resume.
    const start = firstStart(tree.value, live ? undefined : known.logs, wish)
    if (start) await playback.playChapter(start.chapter, start.seconds)
  }

  async function loadData() {
    if (await loadFirst()) void begin(query)
  }

  // Nothing of one member's course is left for the next.
  watch(
    () => store.uid,
    () => {
      logsOnTheirWay = undefined
      playback.clear()
      course.clear()
    },
  )

  let lastTap = -Infinity

  async function playChapterHandle(chapter: Chapter, seconds?: number) {
    if (performance.now() - lastTap < tapLock) return
    lastTap = performance.now()
    // Without its record the chapter would begin at 0, and the learner's place be written over.
    await (lacksLogs.value && navigator.onLine ? askLogs() : logsOnTheirWay)
    await playback.playChapter(chapter, seconds)
  }

  return {
    course,
    isOwned,
    yearCourseList,
    playback,
    chapters,
    outline: computed(() => outlineOf(chapters.value)),
    live: computed(() => getLiveCourse(tree.value)),
    getCourseInfo,
    loadData,
    playChapterHandle,

    /** Loading everything again would start the video anew. */
    show: () => (course.content ? getCourseInfo() : course.isLoading || loadData()),

    async changeYear(version: YearVersion) {
      if (version.courseId != course.content?.courseId && (await loadVersion(version)))
        await begin()
    },

    /** For a live that has just begun or ended. */
    async getChapters() {
      const info = await getCourseInfo()
      if (info) tree.value = info.chapters ?? []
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
