import { shallowRef } from 'vue'
import { useTimer } from '@/util/useTimer'
import type { LiveChatItem } from './talk'

/** Far more messages than show, because moderators may still let some of them through. */
const remembered = 3000
/** In milliseconds. */
const stay = 30_000
const mostWhileReading = 200

/**
 * The last messages of a chat that may be seen. It redraws at most once a second, however fast they
 * arrive. Those of the viewer and the teacher stay for a while even in a crowd.
 */
export function useChatFeed(kept: number) {
  const shown = shallowRef<LiveChatItem[]>([])
  const refresh = useTimer()
  let running: LiveChatItem[] = []
  let isReading = false

  function latest(items: LiveChatItem[]) {
    const now = Date.now()
    const stays = ({ arrived = 0, type, isTeacher }: LiveChatItem) =>
      (type || isTeacher) && now - arrived < stay
    const others = new Set(items.filter((item) => !stays(item)).slice(-kept))
    return items.filter((item) => stays(item) || others.has(item))
  }

  /** Adds only below what is being read, so that nothing moves. */
  function withNewer(items: LiveChatItem[]) {
    const read = new Set(shown.value)
    const last = items.findLastIndex((item) => read.has(item))
    return items.filter((item, place) => read.has(item) || place > last).slice(0, mostWhileReading)
  }

  function show() {
    const seen = running.filter(({ status }) => status != 1)
    shown.value = isReading ? withNewer(seen) : latest(seen)
    const isShown = new Set(shown.value)
    const forgotten = running.length - remembered
    running = running.filter((item, place) => place >= forgotten || isShown.has(item))
  }

  return {
    shown,
    show,
    append(items: LiveChatItem[]) {
      running.push(...items.map((item) => ({ ...item, arrived: Date.now() })))
      refresh.start(1000, show)
    },
    /** Shows a change at once. */
    change(changed: (list: LiveChatItem[]) => LiveChatItem[]) {
      running = changed(running)
      show()
    },
    /** Tells that somebody has scrolled up to read, or is back at the end. */
    read(isOn: boolean) {
      isReading = isOn
      if (!isOn) show()
    },
  }
}
