import { getCurrentScope, onScopeDispose } from 'vue'
import { lastingModal, type ModalOptions } from '@/platform/feedback'

type Matter = 'punch-in' | 'quiz' | 'answer' | 'kick-out'
export type Tell = (matter: Matter, dialog: ModalOptions, confirmed?: () => void) => void

/**
 * The dialogs of a class, which close with the page. A new dialog replaces an unanswered one about
 * the same matter, so that nobody has to answer a question that is out of date.
 */
export function useDialogs() {
  const latest = new Map<Matter, AbortController>()
  const takeAway = () => latest.forEach((dialog) => dialog.abort())
  const scope = getCurrentScope()!
  onScopeDispose(takeAway)

  const tell: Tell = async (matter, dialog, confirmed) => {
    // The vendor may take half a minute to answer, or to fail.
    if (!scope.active) return
    latest.get(matter)?.abort()
    const withdrawal = new AbortController()
    latest.set(matter, withdrawal)
    const options = { showCancel: false, ...dialog }
    if (await lastingModal(options, withdrawal.signal)) confirmed?.()
  }
  return { tell, takeAway }
}
