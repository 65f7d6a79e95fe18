import { nextTick, onScopeDispose, reactive, ref, shallowRef, watch, type Ref } from 'vue'
import { isFolder, isVideo, playableChapters } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '../records/videoLog'
import { elementFetching, stopFetching } from '@/domain/video/engine/headStart'
import { sourceOf } from '@/domain/video/engine/source'
import type { PlayerHandle, VideoDefinition, VideoTime } from '@/domain/video/types'
import { isSavedPath } from '@/platform/files/folders'
import { onPageHide, onPageShow } from '@/platform/pages'
import { logOf } from '../records/progress'
import { useWatching, type WatchedChapter } from '../records/useWatching'
import { findSource, type ChapterSource } from '../start/findSource'
import { openChapterPage } from '../start/openChapterPage'
import { seekUntilThere } from '../start/seekUntilThere'

/** What each course page decides for itself. */
export interface PlaybackRules {
  /** The tree whose videos follow each other, and the member's records of it. */
  chapters: () => Chapter[]
  logs: Ref<VideoLog[]>
  /** The records have not come. */
  lacksLogs: Ref<boolean>
  /** Before a chosen chapter starts. False when the page has gone on to another course meanwhile. */
  awaitLogs: () => Promise<boolean>
  mayWatch: (chapter: Chapter) => boolean
  /** Asked once, when a chapter starts: its records go there whatever is loaded later. */
  filedUnder: (chapter: Chapter) => Pick<WatchedChapter, 'courseId' | 'mealId' | 'goodsId'>
  /** The second at which a chapter that has a record goes on. */
  resumeAt: (log: VideoLog) => number
  /** The definition that the records of a new source name. */
  definitionOf: (source: ChapterSource) => string | undefined
}

/** Everything about the video that is loaded. It changes as a whole or not at all. */
export interface LoadedVideo extends ChapterSource {
  chapter: Chapter
  /** Its record at the time when it started. */
  log?: VideoLog
  record: WatchedChapter
  element?: HTMLVideoElement
}

/** The beginning of a video that has run already. To a player, 0 means that there is nowhere to go. */
const firstSecond = 1

export type CoursePlayback = ReturnType<typeof useCoursePlayback>

/** Plays the chapters of a course in the `CourseHead` of a page, and records what is watched. */
export function useCoursePlayback(rules: PlaybackRules) {
  const player = shallowRef<PlayerHandle | null>()
  const video = shallowRef<LoadedVideo>()
  /** The position, in whole seconds. */
  const playStartTime = ref(0)
  /** The last chapter has ended. */
  const playEnd = ref(false)
  const fullScreen = ref(false)
  /** A live on air, whose door covers the head until a video starts. */
  const liveChapterIn = shallowRef<Chapter>()
  /** For which the learner waits, because a service is slow. The video that is loaded plays on. */
  const awaited = shallowRef<Chapter>()
  const watching = useWatching(() => video.value?.record, rules.logs)
  let latest = 0
  /** To play it now would begin it anew: also when the chapter after it did not come. */
  let isAtEnd = false

  async function awaiting<Result>(chapter: Chapter, step: () => Promise<Result>) {
    awaited.value = chapter
    return step().finally(() => {
      if (awaited.value === chapter) awaited.value = undefined
    })
  }

  /** True when its video is loaded. Otherwise the former one stays whole and plays on. */
  const playChapter = (chapter: Chapter, seconds?: number) =>
    awaiting(chapter, () => start(chapter, seconds))

  async function start(chapter: Chapter, seconds?: number) {
    if (isFolder(chapter) || !rules.mayWatch(chapter)) return false
    if (!isVideo(chapter)) return openChapterPage(chapter).then(() => false)
    const number = ++latest
    const source = await findSource(chapter)
    if (!source || number !== latest) return false

    const former = video.value
    const element = await headStart(source)
    // A player that has given up its video needs this one, whatever was tapped meanwhile.
    const isNeeded = former && former === video.value
    if (number !== latest && !isNeeded) {
      if (element) stopFetching(element)
      return false
    }

    void watching.addLearningRecord()
    const log = logOf(rules.logs.value, chapter.chapterId)
    const record = {
      ...rules.filedUnder(chapter),
      moduleId: chapter.chapterId,
      videoId: chapter.videoId || undefined,
      definition: rules.definitionOf(source),
      initialTime: seconds ?? ((log && rules.resumeAt(log)) || 0),
      missesPlace: rules.lacksLogs.value && seconds === undefined,
    }
    liveChapterIn.value = undefined
    load({ ...source, chapter, log, record, element })
    return true
  }

  /** Lets the video ask for its address before the page is drawn anew. */
  async function headStart({ isAliVideo, videoUrl }: ChapterSource) {
    const isForElement = isAliVideo && !isSavedPath(videoUrl) && !sourceOf(videoUrl).isList
    if (!isForElement || videoUrl === video.value?.videoUrl) return undefined
    return video.value ? void (await player.value?.fetchAhead(videoUrl)) : elementFetching(videoUrl)
  }

  function load(next: LoadedVideo) {
    // The view that is about to go would leave the screen turned.
    if (next.isAliVideo !== video.value?.isAliVideo) leaveFullScreen()
    if (next.chapter.chapterId == video.value?.chapter.chapterId) leaveEnd()
    video.value = next
    awaited.value = undefined
    playEnd.value = isAtEnd = false
    playStartTime.value = next.record.initialTime
  }

  /** A seek does not start the CC view, which has stopped at the end of its video. */
  function leaveEnd() {
    if (playEnd.value || isAtEnd) player.value?.play()
    playEnd.value = isAtEnd = false
  }

  // The player's code may come later than the first video.
  watch([video, player], async ([loaded], [former]) => {
    await nextTick()
    if (!loaded || loaded !== video.value || !player.value) return
    const hasRun = former !== loaded && former?.videoUrl === loaded.videoUrl
    const target = Math.max(loaded.record.initialTime, hasRun ? firstSecond : 0)
    const position = () => (video.value === loaded ? playStartTime.value : Infinity)
    seekUntilThere(player.value, target, position)
  })

  /** Begins a new stretch of the loaded chapter. */
  function goOn(initialTime: number, definition?: VideoDefinition) {
    const now = video.value
    if (!now) return
    void watching.addLearningRecord()
    load({
      ...now,
      videoUrl: definition?.playURL ?? now.videoUrl,
      record: {
        ...now.record,
        initialTime,
        definition: definition?.value ?? now.record.definition,
      },
    })
  }

  async function videoEnd() {
    void watching.addLearningRecord()
    const playable = playableChapters(rules.chapters(), rules.mayWatch)
    const place = playable.findIndex(({ chapterId }) => chapterId == video.value?.chapter.chapterId)
    const next = playable[Math.max(place, 0) + 1]
    if (next) return void (await playChapter(next))
    playEnd.value = true
    player.value?._pause()
    leaveFullScreen()
  }

  function leaveFullScreen() {
    if (fullScreen.value) player.value?.exitFullScreen()
    fullScreen.value = false
  }

  /** Records the video and takes it away, with any start that is on its way: for another course. */
  function clear() {
    latest++
    watching.paused()
    void watching.addLearningRecord()
    leaveFullScreen()
    video.value = liveChapterIn.value = awaited.value = undefined
    playEnd.value = false
    playStartTime.value = 0
  }

  onPageHide(() => {
    player.value?._pause()
    void watching.addLearningRecord()
  })
  onPageShow(() => playEnd.value || isAtEnd || player.value?.play())
  onScopeDispose(() => {
    latest++
    video.value = undefined
  })

  return reactive({
    video,
    playStartTime,
    playEnd,
    fullScreen,
    liveChapterIn,
    awaited,
    playChapter,
    /** For a chapter that the learner has tapped. */
    choose: (chapter: Chapter, seconds?: number) =>
      awaiting(chapter, async () => (await rules.awaitLogs()) && start(chapter, seconds)),
    clear,
    /** Gives up a start that is on its way. The loaded video plays on. */
    dropStart() {
      latest++
      awaited.value = undefined
    },
    addLearningRecord: watching.addLearningRecord,
    /** Goes to a second of the loaded chapter. */
    seek(seconds: number) {
      leaveEnd()
      player.value?.seek(Math.max(seconds, firstSecond))
    },

    // For the head alone.
    setPlayer: (handle: PlayerHandle | null) => (player.value = handle),
    play: () => player.value?.play(),
    fullChange: ({ detail }: { detail: { fullScreen: boolean } }) =>
      (fullScreen.value = detail.fullScreen),
    videoEnd,
    videoPlay: watching.played,
    videoPause: watching.paused,
    videoTime({ detail }: { detail: VideoTime }) {
      playStartTime.value = Math.floor(detail.currentTime)
      isAtEnd = detail.duration > 0 && detail.currentTime >= detail.duration
      watching.reported(detail)
    },
    changeDefinition: (definition: VideoDefinition) => goOn(playStartTime.value, definition),
    rePlayVideo: () => goOn(0),
  })
}
