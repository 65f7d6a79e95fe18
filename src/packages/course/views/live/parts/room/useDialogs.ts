import { onScopeDispose } from 'vue'
import { lastingModal, type ModalOptions } from '@/platform/feedback'

export type Tell = (dialog: ModalOptions, confirmed?: () => void) => void

/** Dialogs, as a rule with one button, which end with the page. A punch-in is not lost to a quiz. */
export function useDialogs(): Tell {
  const room = new AbortController()
  onScopeDispose(() => room.abort())

  return async (dialog, confirmed) => {
    if (await lastingModal({ showCancel: false, ...dialog }, room.signal)) confirmed?.()
  }
}
