import { onScopeDispose, type Ref } from 'vue'
import { addVideoLogPath } from '@/domain/course/courseApi'
import type { SentVideoLog, VideoLog } from './videoLog'
import type { VideoTime } from '@/domain/video/types'
import { isGood } from '@/request/outcome/failure'
import { owedDraft } from '@/request/owed'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { keepPlaces } from './places'
import { withStretch } from './progress'

/** What a record says of the video that is loaded. */
export interface WatchedChapter extends Omit<
  SentVideoLog,
  'id' | 'memberId' | 'playTime' | 'totalTime' | 'countTimePlay'
> {
  /** Who has started it. What a guest did never becomes the record of who signs in meanwhile. */
  memberId?: Id
}

const callOf = (data: SentVideoLog) => ({
  path: addVideoLogPath,
  data,
  about: `course/${data.courseId}/${data.moduleId}`,
})

/**
 * Counts the seconds that are watched, keeps the running stretch on the disk and owes it: when told
 * to, when another chapter reports, and when the page closes. `logs` follow each record at once.
 */
export function useWatching(about: () => WatchedChapter | undefined, logs?: Ref<VideoLog[]>) {
  const store = useRootStore()
  const draft = owedDraft()
  /** What was watched since the last record. */
  let stretch: SentVideoLog | undefined
  let lastOwed: SentVideoLog | undefined
  let lastTime: number | undefined
  let hasMoved = false
  let counter: ReturnType<typeof setInterval> | undefined

  /** The stretch, when it is worth a record. */
  function due() {
    if (stretch && stretch.memberId != store.uid) {
      // Its member has gone. What is on the disk is owed under their name.
      draft.leave()
      stretch = undefined
    }
    if (!stretch?.playTime || !stretch.totalTime) return undefined
    // A player reports once more after it was stopped.
    const isEcho = stretch.moduleId == lastOwed?.moduleId && stretch.playTime === lastOwed.playTime
    return isEcho && !stretch.countTimePlay ? undefined : stretch
  }

  function keep() {
    const record = due()
    if (record) draft.keep(callOf(record))
  }

  /** Only a second in which the video moved counts: a stall adds nothing, a jump one at most. */
  function count() {
    if (!hasMoved || !stretch) return
    hasMoved = false
    stretch.countTimePlay += 1
    keep()
  }

  function reported({ currentTime, duration }: VideoTime) {
    const chapter = about()
    const memberId = chapter?.memberId
    if (!memberId || memberId != store.uid || currentTime === lastTime) return
    if (due() && stretch?.moduleId != chapter.moduleId) void addLearningRecord()
    lastTime = currentTime
    hasMoved = true
    stretch = {
      ...chapter,
      memberId,
      playTime: Math.floor(currentTime),
      totalTime: Math.floor(duration),
      countTimePlay: stretch?.moduleId == chapter.moduleId ? stretch.countTimePlay : 0,
    }
  }

  /** Owes the stretch in this very step. Resolves with the stored row, if that comes at the first try. */
  async function addLearningRecord() {
    const record = due()
    stretch = undefined
    if (!record) return undefined
    lastOwed = record
    const after = withStretch(logs?.value ?? [], record)
    const [foreseen] = after
    if (logs) logs.value = after
    keepPlaces(record.courseId, [foreseen!], record.memberId)
    const answer = await draft.owe<VideoLog>(callOf(record))
    const saved = isGood(answer) ? answer?.data : undefined
    // A later stretch, or another course's list, may have taken its place meanwhile.
    if (logs && saved) logs.value = logs.value.map((log) => (log === foreseen ? saved : log))
    return saved ?? undefined
  }

  onScopeDispose(() => {
    clearInterval(counter)
    void addLearningRecord()
  })

  return {
    played() {
      clearInterval(counter)
      counter = setInterval(count, 1000)
    },
    /** Also for an error. */
    paused() {
      clearInterval(counter)
      keep()
    },
    reported,
    addLearningRecord,
  }
}
