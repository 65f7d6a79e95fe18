import { onScopeDispose } from 'vue'
import { lastingModal, type ModalOptions } from '@/platform/feedback'

type Matter = 'punch-in' | 'quiz' | 'answer' | 'kick-out'
export type Tell = (matter: Matter, dialog: ModalOptions, confirmed?: () => void) => void

/**
 * The dialogs of a class, which end with the page. What is told later of a matter takes the place of
 * what had no answer yet: after a look away, nobody is asked into what has ended.
 */
export function useDialogs() {
  const latest = new Map<Matter, AbortController>()
  const takeAway = () => latest.forEach((dialog) => dialog.abort())
  onScopeDispose(takeAway)

  const tell: Tell = async (matter, dialog, confirmed) => {
    latest.get(matter)?.abort()
    const withdrawal = new AbortController()
    latest.set(matter, withdrawal)
    const options = { showCancel: false, ...dialog }
    if (await lastingModal(options, withdrawal.signal)) confirmed?.()
  }
  return { tell, takeAway }
}
