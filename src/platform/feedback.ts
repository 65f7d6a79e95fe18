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
import { readingTime } from '@/util/readingTime'
import { lastPressed, returnFocus } from './screen/focus'

export interface ToastOptions {
  icon?: 'success' | 'error' | 'none'
  /** In milliseconds. A long text shows for longer. */
  duration?: number
}

/**
 * The kit has messages announced as dialogs. It passes on any attribute that it does not know. Of
 * what has only just appeared, screen readers announce nothing but alerts.
 */
const asAlert: object = { role: 'alert' }

/**
 * The kit restarts its timer only when an option changes. Without this, a repeated text would
 * disappear together with the first one.
 */
let longer = 0

/** A long message may cover what the learner opens next, so a tap after the usual time closes it. */
let staysUntil = 0
addEventListener('click', () => !maskShows && Date.now() > staysUntil && closeToast(), true)

export function toast(title: string, { icon = 'none', duration = 1500 }: ToastOptions = {}) {
  const type = icon === 'none' ? 'text' : icon === 'error' ? 'fail' : icon
  longer = (longer + 1) % 100
  maskShows = false
  staysUntil = Date.now() + duration
  showToast({
    ...asAlert,
    message: title,
    type,
    duration: readingTime(title, duration) + longer,
    position: 'bottom',
    wordBreak: 'break-word',
  })
}

export const hideToast = () => closeToast()

/** The mask and the messages share one place on the screen, so each replaces the other. */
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

/** Only one dialog shows at a time: the one the learner's own step opened, or else the oldest. */
let own: Dialog | undefined
let unasked: Dialog[] = []
let shown: Dialog | undefined

/**
 * Resolves with true when the learner agrees. The back key closes the dialog: a notice then counts
 * as read, a question as unanswered.
 */
export const modal = (options: ModalOptions) =>
  new Promise<boolean>((answer) => {
    endNotice()
    own = { options, answer }
    showDialogs()
  })

/**
 * A dialog that the learner did not ask for and has to answer. It waits until their own dialog
 * closes, and the back key does not close it. Once `signal` aborts, it gets no answer.
 */
export const lastingModal = (options: ModalOptions, signal?: AbortSignal) =>
  new Promise<boolean>((answer) => {
    if (signal?.aborted) return
    const dialog = { options, answer }
    signal?.addEventListener('abort', () => remove(dialog))
    unasked.push(dialog)
    showDialogs()
  })

/** The next step may look at the top page, which changes a moment after the back key. */
function endNotice() {
  const notice = own?.options.showCancel === false ? own : undefined
  if (notice) setTimeout(() => notice.answer(false))
}

/** Closes a question that no longer matters. */
export function hideModal() {
  endNotice()
  remove(own)
}
addEventListener('popstate', hideModal)

/** Answers a question that was meant for another member with no. */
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
  const opener = lastPressed()
  const answered = (isConfirmed: boolean) => () => {
    if (opener) returnFocus(opener)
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
    // Someone who taps on at one spot must not answer the next question, so each gets new buttons.
    destroyOnClose: true,
    // The kit labels the dialog by an element that does not exist, but passes unknown attributes
    // on.
    ...{ 'aria-label': options.title || '提示' },
    confirmButtonText: options.confirmText ?? '确定',
    cancelButtonText: options.cancelText ?? '取消',
    ...(options.confirmColor && { confirmButtonColor: options.confirmColor }),
    ...(options.cancelColor && { cancelButtonColor: options.cancelColor }),
  })

/** A mask over everything while something must not be interrupted. */
export function showLoadingMask(title = '加载中') {
  maskShows = true
  showLoadingToast({ ...asAlert, message: title, forbidClick: true, duration: 0 })
}
/** Does not close a message that has come up since. */
export function hideLoadingMask() {
  if (maskShows) closeToast()
  maskShows = false
}
