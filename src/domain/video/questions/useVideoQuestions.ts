import { shallowRef, watch } from 'vue'
import { quiet, silent } from '@/request/school/calls'
import type { VideoParams } from '../types'
import { optionsOf, videoQuestions, type VideoQuestion } from './videoQuestions'

/** A learner who looks for a chapter passes others, whose questions nobody needs. */
const settling = 300

/**
 * The longest time between two reports, in seconds: the CC view reports rarely, and may play at
 * double speed.
 */
const longestStep = 4

/**
 * The questions of a chapter that is watched for the first time, and the one that is being asked.
 */
export function useVideoQuestions(videoParams: () => VideoParams) {
  const asked = shallowRef<VideoQuestion>()
  /** Questions that were neither answered nor skipped, by their second. */
  const open = new Map<number, VideoQuestion>()
  let lastSecond = 0

  watch(
    () => JSON.stringify(videoParams()),
    (_, __, onChange) => {
      open.clear()
      const { chapterId, playEnd } = videoParams()
      if (Number(playEnd) || !chapterId) return
      let isLate = false
      const timer = setTimeout(async () => {
        // A learner who watches a saved file offline does not need a message about the network.
        const { data } = await videoQuestions({ chapterId }, navigator.onLine ? quiet : silent)
        if (isLate || !Array.isArray(data)) return
        for (const question of data)
          if (optionsOf(question).length > 0) open.set(Number(question.showtime), question)
      }, settling)
      onChange(() => {
        isLate = true
        clearTimeout(timer)
      })
    },
    { immediate: true },
  )
  watch(
    () => videoParams().chapterId,
    () => (asked.value = undefined),
  )

  return {
    asked,
    /** Returns true when the video has reached a question, which then shows. */
    arrivesAt(time: number) {
      const second = Math.trunc(time)
      if (second === lastSecond || asked.value) return false
      const step = second - lastSecond
      // Everything between two reports was played, unless the learner has skipped it.
      const passed = step > 0 && step <= longestStep ? step - 1 : 0
      for (lastSecond = second - passed; lastSecond < second; lastSecond++)
        if (open.has(lastSecond)) break
      asked.value = open.get(lastSecond)
      return Boolean(asked.value)
    },
    /** A question that is not done shows again when its second is reached again. */
    close({ isDone }: { isDone: boolean }) {
      if (isDone) open.delete(lastSecond)
      asked.value = undefined
    },
  }
}
