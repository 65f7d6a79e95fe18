import { ref, shallowRef, watch } from 'vue'
import { useTimer } from '@/util/useTimer'
import { shownMessages, stays } from './shownMessages'
import type { LiveChatItem } from './talk'

/** Far more messages than show, because moderators may still let some of them through. */
const remembered = 3000

/**
 * The last messages of a chat that may be seen. It redraws at most once a second, however fast
 * others write.
 */
export function useChatFeed(kept: number) {
  const shown = shallowRef<LiveChatItem[]>([])
  /** Whether the viewer follows the end of the chat, and does not read further up. */
  const follows = ref(true)
  const refresh = useTimer()
  let running: LiveChatItem[] = []

  function show() {
    shown.value = shownMessages(running, kept, follows.value ? [] : shown.value)
    const isShown = new Set(shown.value)
    const forgotten = running.length - remembered
    running = running.filter((item, place) => place >= forgotten || isShown.has(item))
  }
  watch(follows, show, { flush: 'sync' })

  return {
    shown,
    follows,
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
  }
}
