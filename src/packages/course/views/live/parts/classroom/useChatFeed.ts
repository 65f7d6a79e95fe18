import { shallowRef } from 'vue'
import { useTimer } from '@/util/useTimer'
import type { LiveChatItem } from './talk'

/** The last messages of a chat. It redraws at most once a second, however fast they arrive. */
export function useChatFeed(kept: number) {
  const shown = shallowRef<LiveChatItem[]>([])
  const refresh = useTimer()
  let running: LiveChatItem[] = []

  /** Shows a change at once. */
  function change(changed: (list: LiveChatItem[]) => LiveChatItem[]) {
    running = changed(running)
    shown.value = running.filter(({ status }) => status != 1)
  }
  const trim = () => change((list) => list.slice(-kept))

  function append(items: LiveChatItem[]) {
    running.push(...items)
    refresh.start(1000, trim)
  }

  return { shown, append, change, trim }
}
