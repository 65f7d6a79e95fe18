import {
  closeDialog,
  closeToast,
  showConfirmDialog,
  showDialog,
  showLoadingToast,
  showToast,
} from 'vant'
import 'vant/es/dialog/style'
import 'vant/es/toast/style'

export interface ToastOptions {
  icon?: 'success' | 'error' | 'none'
  /** In milliseconds. */
  duration?: number
}

/** The kit calls its messages dialogs. An attribute that it does not know it hands on. */
const asStatus: object = { role: 'status' }

/** The kit counts anew only where something changes: the same text again would go with the first. */
let longer = 0

export function toast(title: string, { icon = 'none', duration = 1500 }: ToastOptions = {}) {
  const type = icon === 'none' ? 'text' : icon === 'error' ? 'fail' : icon
  longer = (longer + 1) % 100
  maskShows = false
  showToast({
    ...asStatus,
    message: title,
    type,
    duration: duration + longer,
    position: 'bottom',
    wordBreak: 'break-word',
  })
}

export const hideToast = () => closeToast()

/** The mask and the messages share one place on the screen: each takes over from the other. */
let maskShows = false

export interface ModalOptions {
  title?: string
  content: string
  showCancel?: boolean
  confirmText?: string
  cancelText?: string
  confirmColor?: string
  cancelColor?: string
}

interface Dialog {
  options: ModalOptions
  answer: (isConfirmed: boolean) => void
}

/** The screen holds one at a time: what the learner's own step has asked, else the oldest other. */
let own: Dialog | undefined
let unasked: Dialog[] = []
let shown: Dialog | undefined

/**
 * True when the learner agrees. The back key takes the dialog away: a notice has been read then, a
 * question gets no answer.
 */
export const modal = (options: ModalOptions) =>
  new Promise<boolean>((answer) => {
    endNotice()
    own = { options, answer }
    showDialogs()
  })

/**
 * A dialog that comes unasked and must get its answer. It waits for the end of the learner's own, and
 * the back key leaves it standing. It gets no answer once `signal` ends.
 */
export const lastingModal = (options: ModalOptions, signal?: AbortSignal) =>
  new Promise<boolean>((answer) => {
    if (signal?.aborted) return
    const dialog = { options, answer }
    signal?.addEventListener('abort', () => remove(dialog))
    unasked.push(dialog)
    showDialogs()
  })

/** What comes next may depend on the page on top, which follows the back key a moment later. */
function endNotice() {
  const notice = own?.options.showCancel === false ? own : undefined
  if (notice) setTimeout(() => notice.answer(false))
}

/** Takes back a question that no longer matters. */
export function hideModal() {
  endNotice()
  remove(own)
}
addEventListener('popstate', hideModal)

/** For a question that was put to somebody else: the answer is no. */
export function declineModal() {
  own?.answer(false)
  remove(own)
}

function remove(dialog?: Dialog) {
  if (own === dialog) own = undefined
  unasked = unasked.filter((other) => other !== dialog)
  showDialogs()
}

function showDialogs() {
  const next = own ?? unasked[0]
  if (next === shown) return
  shown = next
  if (!next) return closeDialog()
  const answered = (isConfirmed: boolean) => () => {
    next.answer(isConfirmed)
    shown = undefined
    remove(next)
  }
  void ask(next.options).then(answered(true), answered(false))
}

const ask = (options: ModalOptions) =>
  (options.showCancel === false ? showDialog : showConfirmDialog)({
    title: options.title ?? '',
    message: options.content,
    closeOnPopstate: false,
    // Who taps on at one spot must not answer the next question: it gets buttons of its own.
    destroyOnClose: true,
    // The kit names a dialog by an element that does not exist. What it does not know it hands on.
    ...{ 'aria-label': options.title || '提示' },
    confirmButtonText: options.confirmText ?? '确定',
    cancelButtonText: options.cancelText ?? '取消',
    ...(options.confirmColor && { confirmButtonColor: options.confirmColor }),
    ...(options.cancelColor && { cancelButtonColor: options.cancelColor }),
  })

/** A mask over everything while something must not be interrupted. */
export function showLoadingMask(title = '加载中') {
  maskShows = true
  showLoadingToast({ ...asStatus, message: title, forbidClick: true, duration: 0 })
}
/** Leaves a message that shows in the meantime alone. */
export function hideLoadingMask() {
  if (maskShows) closeToast()
  maskShows = false
}
