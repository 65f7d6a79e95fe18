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

export function toast(title: string, { icon = 'none', duration = 1500 }: ToastOptions = {}) {
  const type = icon === 'none' ? 'text' : icon === 'error' ? 'fail' : icon
  maskShows = false
  showToast({
    ...asStatus,
    message: title,
    type,
    duration,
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
  /** The back key takes any other dialog away, and it gets no answer. */
  outlastsBack?: boolean
}

let decline = () => {}

/** For a question that was put to somebody else: the answer is no. One that outlasts the back key stays. */
export const declineModal = () => decline()

/** True when the learner agrees. */
export async function modal(options: ModalOptions): Promise<boolean> {
  const show = options.showCancel === false ? showDialog : showConfirmDialog
  const declined = new Promise<boolean>((answer) => {
    decline = () => {
      if (options.outlastsBack) return
      closeDialog()
      answer(false)
    }
  })
  const answered = show({
    title: options.title ?? '',
    message: options.content,
    closeOnPopstate: !options.outlastsBack,
    // Who taps on at one spot must not answer the next question: it gets buttons of its own.
    destroyOnClose: true,
    // The kit names a dialog by an element that does not exist. What it does not know it hands on.
    ...{ 'aria-label': options.title || '提示' },
    confirmButtonText: options.confirmText ?? '确定',
    cancelButtonText: options.cancelText ?? '取消',
    ...(options.confirmColor && { confirmButtonColor: options.confirmColor }),
    ...(options.cancelColor && { cancelButtonColor: options.cancelColor }),
  }).then(
    () => true,
    () => false,
  )
  return Promise.race([answered, declined])
}

/** Takes back a question that no longer matters. It gets no answer. */
export const hideModal = () => closeDialog()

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
