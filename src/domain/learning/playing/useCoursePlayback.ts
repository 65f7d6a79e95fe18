import { nextTick, onScopeDispose, reactive, ref, shallowRef, type Ref } from 'vue'
import { isFolder, isVideo, videoAfter } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '../records/videoLog'
import { elementFetching, stopFetching } from '@/domain/video/engine/headStart'
import { sourceOf } from '@/domain/video/engine/source'
import type { PlayerHandle, VideoDefinition, VideoStart, VideoTime } from '@/domain/video/types'
import { isSavedPath } from '@/platform/files/folders'
import { onPageHide, onPageShow } from '@/platform/pages'
import { useRootStore } from '@/store'
import { reachedIn } from '../records/places'
import { logOf } from '../records/progress'
import { latestPlace } from '../records/stops'
import { useWatching, type WatchedChapter } from '../records/useWatching'
import { chapterPages } from '../start/chapterPages'
import type { Wish } from '../start/chapterToStart'
import { findSource, type ChapterSource } from '../start/findSource'
import { placeToStart, type ChapterOpening, type LessonPage } from '../start/placeToStart'
import { findAgain, hasRemedy, type FoundVideo } from './expiry'

/** The rules of each course page. */
interface PlaybackRules {
  page: LessonPage
  /** The chapters, whose videos play one after the other, and the member's records of them. */
  chapters: () => Chapter[]
  logs: Ref<VideoLog[]>
  /** Awaited before a chosen video starts. */
  awaitLogs: (chapter: Chapter) => Promise<unknown>
  mayWatch: (chapter: Chapter) => boolean
  /** Called once, when a chapter starts. Its records go there, whatever is loaded later. */
  filedUnder: (chapter: Chapter) => Pick<WatchedChapter, 'courseId' | 'mealId' | 'goodsId'>
  /** The name of the definition in the records of a new video. */
  definitionOf: (source: ChapterSource) => string | undefined
}

/** Everything about the loaded video. It always changes as a whole. */
export interface LoadedVideo extends FoundVideo, VideoStart {
  /** Its learning record at the start. */
  log?: VideoLog
  record: Omit<WatchedChapter, 'initialTime'>
}

interface AwaitedChapter {
  chapter: Chapter
  /** It starts by itself, because the one before has ended. */
  follows?: boolean
}

export type CoursePlayback = ReturnType<typeof useCoursePlayback>

/** Plays the chapters of a course in the `CourseHead` of a page, and records what is watched. */
export function useCoursePlayback(rules: PlaybackRules) {
  const player = shallowRef<PlayerHandle | null>()
  const video = shallowRef<LoadedVideo>()
  /** The position in whole seconds. */
  const playStartTime = ref(0)
  /** The last chapter has ended. */
  const playEnd = ref(false)
  const fullScreen = ref(false)
  /** What the learner is waiting for, because a service is slow. The loaded video plays on. */
  const awaited = shallowRef<AwaitedChapter>()
  const watching = useWatching(
    () => video.value && { ...video.value.record, initialTime: video.value.initialTime },
    rules.logs,
  )
  const pages = chapterPages()
  /** The learner has tapped a video of this course, so none may start by itself any more. */
  let hasChosen = false
  let latest = 0
  /**
   * Playing now would start the video again from the beginning. This can also be true when the next
   * chapter failed to load.
   */
  let isAtEnd = false
  /** The learner had paused it before leaving the page. */
  let staysPaused = false

  const presentSecond = () => player.value?.second() ?? playStartTime.value

  async function awaiting<Result>(next: AwaitedChapter, step: () => Promise<Result>) {
    awaited.value = next
    return step().finally(() => {
      if (awaited.value === next) awaited.value = undefined
    })
  }

  /**
   * Starts the first chapter of a course, unless the learner has tapped another one by now. If its
   * video fails to load, the former one plays on.
   */
  async function playChapter(chapter: Chapter, link?: Wish) {
    if (hasChosen) return
    await awaiting({ chapter }, () => start(chapter, { link, isAutomatic: true }))
  }

  async function start(chapter: Chapter, { second, ...how }: ChapterOpening = {}) {
    if (isFolder(chapter) || !rules.mayWatch(chapter)) return
    if (!isVideo(chapter)) return pages.open(chapter)
    const number = ++latest
    const source = await findSource(chapter)
    if (!source || number !== latest) return

    const former = video.value
    const element = await headStart(source)
    // The player has already given up its video for this one, whatever the learner has tapped
    // meanwhile.
    const isNeeded = former && former === video.value
    if (number !== latest && !isNeeded) {
      if (element) stopFetching(element)
      return
    }

    void watching.addLearningRecord()
    const log = logOf(rules.logs.value, chapter.chapterId)
    const record = {
      ...rules.filedUnder(chapter),
      memberId: useRootStore().uid,
      moduleId: chapter.chapterId,
      videoId: chapter.videoId || undefined,
      definition: rules.definitionOf(source),
    }
    const reached = reachedIn(record.courseId, chapter.chapterId, rules.logs.value)
    const place = latestPlace(record.courseId, chapter.chapterId, reached)
    const initialTime = placeToStart(rules.page, place, {
      ...how,
      second: second ?? secondHandedOver(),
    })
    const foundAt = Date.now()
    load({ ...source, chapter, log, record, element, initialTime, renew, foundAt })
  }

  /**
   * The second at which another program asked the app to continue. It counts for the page's first
   * video only.
   */
  function secondHandedOver() {
    const { currentTvVolume, setCurrentTvVolume } = useRootStore()
    if (video.value || !currentTvVolume) return undefined
    setCurrentTvVolume(0)
    return currentTvVolume
  }

  /** Lets the video request its address before the page is redrawn. */
  async function headStart({ isAliVideo, videoUrl }: ChapterSource) {
    const isForElement = isAliVideo && !isSavedPath(videoUrl) && !sourceOf(videoUrl).isList
    if (!isForElement || videoUrl === video.value?.videoUrl) return undefined
    return video.value ? void (await player.value?.fetchAhead(videoUrl)) : elementFetching(videoUrl)
  }

  /** The player plays whatever is in `video`, from its position on. */
  function show(next: LoadedVideo) {
    // The old view is about to be removed, and would leave the screen in landscape.
    if (next.isAliVideo !== video.value?.isAliVideo) leaveFullScreen()
    video.value = next
  }

  function load(next: LoadedVideo) {
    show(next)
    awaited.value = undefined
    playEnd.value = isAtEnd = staysPaused = false
    playStartTime.value = next.initialTime
  }

  /** Continues at the same place with a new address. */
  async function renew() {
    const failed = video.value
    if (!failed) return
    const found = await awaiting({ chapter: failed.chapter }, () => findAgain(failed))
    if (!found || failed !== video.value) return
    const isPaused = player.value?.isPaused()
    show({ ...failed, ...found, initialTime: presentSecond() })
    // The player starts every new address by itself.
    if (isPaused) void nextTick(() => player.value?._pause())
  }

  function videoFailed() {
    watching.paused()
    if (video.value && hasRemedy(video.value)) void renew()
  }

  /** Continues the loaded chapter with a new record. */
  function goOn(initialTime: number, definition?: VideoDefinition) {
    const now = video.value
    if (!now) return
    void watching.addLearningRecord()
    load({
      ...now,
      // A task that was just finished can be skipped freely when it is played again.
      log: definition ? now.log : logOf(rules.logs.value, now.chapter.chapterId),
      initialTime,
      videoUrl: definition?.playURL ?? now.videoUrl,
      record: { ...now.record, definition: definition?.value ?? now.record.definition },
    })
  }

  async function videoEnd() {
    void watching.addLearningRecord()
    // The learner has already chosen what comes next.
    if (awaited.value && isVideo(awaited.value.chapter)) return
    const isPlaying = ({ chapterId }: Chapter) => chapterId == video.value?.chapter.chapterId
    const chapter = videoAfter(rules.chapters(), isPlaying, rules.mayWatch)
    if (chapter) return awaiting({ chapter, follows: true }, () => start(chapter))
    playEnd.value = true
    player.value?._pause()
    leaveFullScreen()
  }

  function leaveFullScreen() {
    if (fullScreen.value) player.value?.exitFullScreen()
    fullScreen.value = false
  }

  /** Cancels a pending start. The loaded video plays on. */
  function dropStart() {
    latest++
    awaited.value = undefined
  }

  /** Makes way for another course. The loaded video plays on until that one starts. */
  function giveWay() {
    pages.forgetTap()
    dropStart()
    hasChosen = false
    void watching.addLearningRecord()
  }

  /** Makes way for another course, and removes the video at once. */
  function clear() {
    watching.paused()
    giveWay()
    leaveFullScreen()
    video.value = undefined
    playEnd.value = false
    playStartTime.value = 0
  }

  onPageHide(() => {
    staysPaused = player.value?.isPaused() ?? false
    player.value?._pause()
    void watching.addLearningRecord()
  })
  onPageShow(() => playEnd.value || isAtEnd || staysPaused || player.value?.play())
  onScopeDispose(() => {
    latest++
    video.value = undefined
  })

  return reactive({
    video,
    playStartTime,
    playEnd,
    fullScreen,
    awaited,
    playChapter,
    /** For a chapter that the learner has tapped. */
    async choose(chapter: Chapter, second?: number) {
      pages.tapped(chapter)
      if (!isVideo(chapter)) return awaiting({ chapter }, () => start(chapter))
      if (!rules.mayWatch(chapter)) return
      hasChosen = true
      const number = ++latest
      await awaiting({ chapter }, async () => {
        await rules.awaitLogs(chapter)
        if (number === latest) await start(chapter, { second })
      })
    },
    forgetTap: pages.forgetTap,
    giveWay,
    clear,
    addLearningRecord: watching.addLearningRecord,
    /** Seeks in the loaded chapter. */
    seek(seconds: number) {
      playEnd.value = isAtEnd = false
      player.value?.seek(seconds)
    },

    // Only for `CourseHead`.
    setPlayer: (handle: PlayerHandle | null) => (player.value = handle),
    play: () => isAtEnd || player.value?.play(),
    fullChange: ({ detail }: { detail: { fullScreen: boolean } }) =>
      (fullScreen.value = detail.fullScreen),
    videoEnd,
    videoPlay() {
      // A learner who goes back from the end stays with the chapter.
      if (awaited.value?.follows) dropStart()
      watching.played()
    },
    videoPause: watching.paused,
    videoFailed,
    videoTime({ detail }: { detail: VideoTime }) {
      playStartTime.value = Math.floor(detail.currentTime)
      isAtEnd = detail.duration > 0 && detail.currentTime >= detail.duration
      watching.reported(detail)
    },
    changeDefinition: (definition: VideoDefinition) => goOn(presentSecond(), definition),
    rePlayVideo: () => goOn(0),
  })
}
