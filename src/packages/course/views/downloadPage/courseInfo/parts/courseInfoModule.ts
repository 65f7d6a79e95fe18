import { computed, ref, shallowRef } from 'vue'
import { chapterRows, chapterWithId } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import { lastChapterKey, savedCourses } from '@/domain/download/courses'
import { isSaved, savedVideo } from '@/domain/download/savedVideos'
import { useWatching } from '@/domain/learning/records/useWatching'
import { placeToStart } from '@/domain/learning/start/placeToStart'
import type { BackEnd, VideoTime } from '@/domain/video/types'
import { emitAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import { positionKeeper } from './positions'
import { watchedChapter, type OfflineVideo } from './watchedChapter'

export const courseInfoModule = definePageModule('courseInfoModule', ({ query }) => {
  const info = savedCourses().find(({ courseId }) => courseId == query.id)
  const chapters = info?.chapters ?? []
  const chapterArr = computed(() => chapterRows(chapters).filter(savedVideo))

  /** The chapter playing, or before the first start the remembered one. */
  const playChapterId = ref(info && getStorage<Id>(lastChapterKey(info.courseId)))
  const activeChapter = computed(() => chapterWithId(chapters, playChapterId.value))
  const nextChapter = computed(() => {
    const place = chapterArr.value.findIndex(({ chapterId }) => chapterId == playChapterId.value)
    return chapterArr.value[place + 1]
  })

  const player = shallowRef<BackEnd | null>(null)
  const video = shallowRef<OfflineVideo>()
  const playEnd = ref(false)
  const positions = positionKeeper()
  const watching = useWatching(() => video.value && watchedChapter(video.value, info!))

  /** Ends a stretch of watching. It is reported once the offline pages have closed. */
  function keepStretch() {
    void watching.addLearningRecord()
    return positions.store()
  }

  function playChapterHandle(chapter: Chapter) {
    if (!isSaved(chapter)) return toast('这节课没有下载哦')
    const record = savedVideo(chapter)
    if (!record?.videoPath) return toast('离线视频找不到')
    void keepStretch()
    const { initialTime: playTime = 0, playProgress: playProcess = 0 } = positions.of(record)
    const initialTime = placeToStart('offline', { playTime, playProcess })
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
    playChapterHandle,
    videoPlay() {
      playEnd.value = false
      watching.played()
    },
    videoPause: watching.paused,
    videoTime({ detail }: { detail: VideoTime }) {
      positions.reached(video.value!.record, detail)
      watching.reported(detail)
    },
    videoEnd() {
      playEnd.value = true
      void keepStretch()
    },
    hide() {
      player.value?.pause()
      void keepStretch()
    },
    close: () => void keepStretch().then(() => emitAppEvent('update')),
  }
})
