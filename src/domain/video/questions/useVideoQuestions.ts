import { shallowRef, watch } from 'vue'
import { quiet, silent } from '@/request/school/calls'
import type { VideoParams } from '../types'
import { optionsOf, videoQuestions, type VideoQuestion } from './videoQuestions'

/** A page changes the fields of a new chapter one after the other. */
const settling = 300

/** In seconds, from one report to the next: the CC view tells its place rarely, and plays at double speed. */
const longestStep = 4

/** The questions of a chapter that is watched for the first time, and the one that is being asked. */
export function useVideoQuestions(videoParams: () => VideoParams) {
  const asked = shallowRef<VideoQuestion>()
  /** Those not yet answered or skipped, by their second. */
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
        // Who watches a saved file without a network need not be told that there is none.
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
    /** True when the video has arrived at a question, which is then the one being asked. */
    arrivesAt(time: number) {
      const second = Math.trunc(time)
      if (second === lastSecond || asked.value) return false
      const step = second - lastSecond
      // What lies between two reports was played, unless the learner has jumped over it.
      const passed = step > 0 && step <= longestStep ? step - 1 : 0
      for (lastSecond = second - passed; lastSecond < second; lastSecond++)
        if (open.has(lastSecond)) break
      asked.value = open.get(lastSecond)
      return Boolean(asked.value)
    },
    /** One that is not done comes again when its second does. */
    close({ isDone }: { isDone: boolean }) {
      if (isDone) open.delete(lastSecond)
      asked.value = undefined
    },
  }
}
