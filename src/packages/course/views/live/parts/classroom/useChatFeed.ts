import { shallowRef } from 'vue'
import { useTimer } from '@/util/useTimer'
import type { LiveChatItem } from './talk'

/** Far more messages than show, because moderators may still let some of them through. */
const remembered = 3000
/** In milliseconds. */
const stay = 30_000
/** In milliseconds. If all messages on show are younger, each leaves the screen within seconds. */
const crowded = 10_000
const mostWhileReading = 200
/** So few rows leave room above them even on a small screen. */
const lastFew = 3

const ageOf = ({ arrived = 0 }: LiveChatItem) => Date.now() - arrived
/** What the viewer and the teacher write must not go under in a crowd. */
const stays = (item: LiveChatItem) => (item.type === 1 || item.isTeacher) && ageOf(item) < stay

/**
 * The last messages of a chat that may be seen. It redraws at most once a second, however fast
 * others write.
 */
export function useChatFeed(kept: number) {
  const shown = shallowRef<LiveChatItem[]>([])
  const refresh = useTimer()
  let running: LiveChatItem[] = []
  let isReading = false

  function latest(items: LiveChatItem[]) {
    const others = items.filter((item) => !stays(item)).slice(-kept)
    const inOrder = items.filter((item) => stays(item) || others.includes(item))
    const isCrowd = others.length === kept && ageOf(others[0]!) < crowded
    if (!isCrowd) return inOrder
    const end = inOrder.indexOf(others.at(-lastFew)!)
    const before = inOrder.slice(0, end)
    return [
      ...before.filter((item) => !stays(item)),
      ...before.filter(stays),
      ...inOrder.slice(end),
    ]
  }

  /** Adds only below what is being read, so that nothing moves. */
  function withNewer(items: LiveChatItem[]) {
    const seen = new Set(items)
    const read = new Set(shown.value.filter((item) => seen.has(item)))
    if (read.size === 0) return latest(items)
    const last = items.findLastIndex((item) => read.has(item))
    return [...read, ...items.slice(last + 1)].slice(0, mostWhileReading)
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
    append(items: LiveChatItem[]) {
      running.push(...items)
      if (items.some(stays)) show()
      else refresh.start(1000, show)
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
