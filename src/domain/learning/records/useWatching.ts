import { onScopeDispose, type Ref } from 'vue'
import { addVideoLogPath, type SentVideoLog, type VideoLog } from './videoLog'
import type { VideoTime } from '@/domain/video/types'
import { isGood } from '@/request/outcome/failure'
import { owedDraft } from '@/request/owed'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { keepPlaces, reachedIn } from './places'
import { withStretch } from './progress'
import { keepStop } from './stops'

/** The part of a learning record that describes the loaded video. */
export interface WatchedChapter extends Omit<
  SentVideoLog,
  'id' | 'memberId' | 'playTime' | 'totalTime' | 'countTimePlay'
> {
  /**
   * The member who started it. What a guest watched must not be recorded for a member who signs in
   * later.
   */
  memberId?: Id
}

const callOf = (data: SentVideoLog) => ({
  path: addVideoLogPath,
  data,
  about: `course/${data.courseId}/${data.moduleId}`,
})

/**
 * Counts the watched seconds and stores them on the disk. It sends a record when told to, when
 * another chapter starts, and when the page closes. `logs` are updated at once.
 */
export function useWatching(about: () => WatchedChapter | undefined, logs?: Ref<VideoLog[]>) {
  const store = useRootStore()
  const draft = owedDraft()
  /** What was watched since the last record. */
  let stretch: SentVideoLog | undefined
  let lastOwed: SentVideoLog | undefined
  let lastTime: number | undefined
  let hasMoved = false
  /** How many seconds have passed without a report. */
  let silence = 0
  let counter: ReturnType<typeof setInterval> | undefined

  /** The present stretch, if it is worth a record. */
  function due() {
    if (stretch && stretch.memberId != store.uid) {
      // Its member has signed out. What is on the disk will be sent in their name.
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
    if (!record) return
    draft.keep(callOf(record))
    noteStop(record)
  }

  function noteStop(record: SentVideoLog) {
    const { courseId, moduleId } = record
    keepStop(record, reachedIn(courseId, moduleId, logs?.value))
  }

  /**
   * Only counts seconds in which the video has moved: a stall adds nothing, and a jump at most one.
   * A player that reports once a second may miss one, which then counts with the next.
   */
  function count() {
    if (!hasMoved || !stretch) return void silence++
    stretch.countTimePlay += silence === 1 ? 2 : 1
    silence = 0
    hasMoved = false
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

  /**
   * Stores the record at once and sends it. Resolves with the service's row if the first attempt
   * succeeds.
   */
  async function addLearningRecord() {
    const record = due()
    stretch = undefined
    if (!record) return undefined
    lastOwed = record
    noteStop(record)
    const after = withStretch(logs?.value ?? [], record)
    const [foreseen] = after
    if (logs) logs.value = after
    keepPlaces(record.courseId, [foreseen!], record.memberId)
    const answer = await draft.owe<VideoLog>(callOf(record))
    const saved = isGood(answer) ? answer?.data : undefined
    // A later record, or the list of another course, may have replaced it meanwhile.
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
      silence = 0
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
