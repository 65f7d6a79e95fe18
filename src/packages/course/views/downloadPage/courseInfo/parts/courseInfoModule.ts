/*
 * Plays the saved videos of one course and keeps track of how far the learner gets. Choosing a
 * chapter sets video; the player's reports then pass through videoTime into the stored places and
 * into watching. Changing the chapter, reaching the end, hiding and closing the page each ask
 * watching for a learning record. The id of the last chapter is also stored, so that the next
 * visit can mark it before anything plays.
 */
import { computed, ref, shallowRef } from 'vue'
import { chapterRows, chapterWithId } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import { lastChapterKey, savedCourses } from '@/domain/download/courses'
import { isSaved, savedVideo } from '@/domain/download/savedVideos'
import { keepPlaces, knownPlaces } from '@/domain/learning/records/places'
import { logOf, percentOf } from '@/domain/learning/records/progress'
import { latestPlace } from '@/domain/learning/records/stops'
import { useWatching } from '@/domain/learning/records/useWatching'
import { placeToStart } from '@/domain/learning/start/placeToStart'
import type { BackEnd, VideoTime } from '@/domain/video/types'
import { emitAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import { watchedChapter, type OfflineVideo } from './watchedChapter'

export const courseInfoModule = definePageModule('courseInfoModule', ({ query }) => {
  // The id in the query is text, so the loose comparison is needed to find a course with a numeric
  // id.
  const info = savedCourses().find(({ courseId }) => courseId == query.id)
  const chapters = info?.chapters ?? []
  // Holds only rows with a saved record, so nextChapter skips lessons that were not downloaded.
  const chapterArr = computed(() => chapterRows(chapters).filter(savedVideo))

  /** The current chapter, or the remembered one until something plays. */
  const playChapterId = ref(info && getStorage<Id>(lastChapterKey(info.courseId)))
  const activeChapter = computed(() => chapterWithId(chapters, playChapterId.value))
  const nextChapter = computed(() => {
    // If the current chapter is not among the saved ones, findIndex gives -1 and the next chapter
    // is the first saved one. After the last one it is undefined.
    const place = chapterArr.value.findIndex(({ chapterId }) => chapterId == playChapterId.value)
    return chapterArr.value[place + 1]
  })

  // A shallow ref keeps Vue from wrapping the player object in a deep proxy.
  const player = shallowRef<BackEnd | null>(null)
  const video = shallowRef<OfflineVideo>()
  const playEnd = ref(false)
  /** The learner had paused it before leaving the page. */
  let staysPaused = false
  const places = shallowRef(info ? knownPlaces(info.courseId) : [])
  // The function reads video at the time of the call, so a record belongs to whatever is in video
  // then.
  const watching = useWatching(() => video.value && watchedChapter(video.value, info!))

  const placeIn = (chapter: Chapter) => logOf(places.value, chapter.chapterId)
  const latestPlaceIn = (chapter: Chapter) =>
    latestPlace(info!.courseId, chapter.chapterId, placeIn(chapter))

  function reached({ currentTime, duration }: VideoTime) {
    const moduleId = video.value!.chapter.chapterId
    const [playTime, totalTime] = [Math.floor(currentTime), Math.floor(duration)]
    const playProcess = percentOf({ playTime, totalTime })
    // Each new list redraws the whole outline, and a player reports several times a second.
    if (keepPlaces(info!.courseId, [{ moduleId, playTime, totalTime, playProcess }]))
      places.value = knownPlaces(info!.courseId)
  }

  function playChapterHandle(chapter: Chapter) {
    if (!isSaved(chapter)) return toast('这节课没有下载哦')
    const record = savedVideo(chapter)
    // A record without a path cannot play, so the current video and the remembered chapter stay as
    // they are.
    if (!record?.videoPath) return toast('离线视频找不到')
    // This has to come before video is replaced, because watching finds the chapter to record
    // through it.
    void watching.addLearningRecord()
    const initialTime = placeToStart('offline', latestPlaceIn(chapter))
    video.value = { chapter, record, videoUrl: record.videoPath, definitions: [], initialTime }
    playEnd.value = false
    playChapterId.value = chapter.chapterId
    setStorage(lastChapterKey(info!.courseId), chapter.chapterId)
  }

  return {
    info,
    playChapterId,
    activeChapter,
    nextChapter,
    player,
    video,
    playEnd,
    placeIn,
    latestPlaceIn,
    playChapterHandle,
    videoPlay() {
      // Playing the same video again after its end does not pass through playChapterHandle, so the
      // flag is cleared here too.
      playEnd.value = false
      watching.played()
    },
    videoPause: watching.paused,
    videoTime({ detail }: { detail: VideoTime }) {
      reached(detail)
      watching.reported(detail)
    },
    videoEnd() {
      playEnd.value = true
      void watching.addLearningRecord()
    },
    // Resumes only a video that was running when the page was hidden and has not ended.
    show: () => playEnd.value || staysPaused || player.value?.play(),
    hide() {
      // Read this before pausing; afterwards the player would count as paused and show would not
      // resume it.
      staysPaused = player.value?.isPaused() ?? false
      player.value?.pause()
      void watching.addLearningRecord()
    },
    close() {
      void watching.addLearningRecord()
      emitAppEvent('update')
    },
  }
})
