import { onScopeDispose } from 'vue'
import { hideModal, modal } from '@/platform/feedback'

export type Tell = (title: string, content: string, confirmed?: () => void) => void

/**
 * Dialogs with one button, which end with the page. The screen holds one at a time, so one that a
 * newer dialog has pushed aside comes back: a punch-in is not lost to a quiz.
 */
export function useDialogs(): Tell {
  let unconfirmed: Parameters<Tell>[] = []
  let hasEnded = false

  async function showNewest() {
    const newest = unconfirmed.at(-1)
    if (!newest) return
    const [title, content, confirmed] = newest
    await modal({ title, content, showCancel: false })
    if (hasEnded) return
    unconfirmed = unconfirmed.filter((other) => other !== newest)
    confirmed?.()
    void showNewest()
  }

  onScopeDispose(() => {
    hasEnded = true
    if (unconfirmed.length > 0) hideModal()
  })

  return (...dialog) => {
    if (hasEnded) return
    unconfirmed.push(dialog)
    void showNewest()
  }
}
