import { onScopeDispose } from 'vue'
import { hideModal, modal, type ModalOptions } from '@/platform/feedback'

export type Tell = (dialog: ModalOptions, confirmed?: () => void) => void

/**
 * Dialogs, as a rule with one button, which end with the page. The screen holds one at a time, so one
 * that a newer dialog has pushed aside comes back: a punch-in is not lost to a quiz.
 */
export function useDialogs(): Tell {
  let unanswered: Parameters<Tell>[] = []
  let hasEnded = false

  async function showNewest() {
    const newest = unanswered.at(-1)
    if (!newest) return
    const [dialog, confirmed] = newest
    // In full screen the back key leaves only that, and the room stays.
    const isConfirmed = await modal({ showCancel: false, ...dialog, outlastsBack: true })
    if (hasEnded) return
    unanswered = unanswered.filter((other) => other !== newest)
    if (isConfirmed) confirmed?.()
    void showNewest()
  }

  onScopeDispose(() => {
    hasEnded = true
    if (unanswered.length > 0) hideModal()
  })

  return (...dialog) => {
    if (hasEnded) return
    unanswered.push(dialog)
    void showNewest()
  }
}
