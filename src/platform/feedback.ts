import { closeToast, showConfirmDialog, showDialog, showLoadingToast, showToast } from 'vant'
import 'vant/es/dialog/style'
import 'vant/es/toast/style'

export interface ToastOptions {
  icon?: 'success' | 'error' | 'none'
  /** In milliseconds. */
  duration?: number
}

export function toast(title: string, { icon = 'none', duration = 1500 }: ToastOptions = {}) {
  const type = icon === 'none' ? 'text' : icon === 'error' ? 'fail' : icon
  showToast({ message: title, type, duration, wordBreak: 'break-word' })
}

export const hideToast = () => closeToast()

export interface ModalOptions {
  title?: string
  content: string
  showCancel?: boolean
  confirmText?: string
  cancelText?: string
  confirmColor?: string
  cancelColor?: string
}

/** True when the learner agrees. */
export async function modal(options: ModalOptions): Promise<boolean> {
  const show = options.showCancel === false ? showDialog : showConfirmDialog
  return show({
    title: options.title ?? '',
    message: options.content,
    confirmButtonText: options.confirmText ?? '确定',
    cancelButtonText: options.cancelText ?? '取消',
    ...(options.confirmColor && { confirmButtonColor: options.confirmColor }),
    ...(options.cancelColor && { cancelButtonColor: options.cancelColor }),
  }).then(
    () => true,
    () => false,
  )
}

/** A mask over everything while something must not be interrupted. */
export const showLoadingMask = (title = '加载中') =>
  showLoadingToast({ message: title, forbidClick: true, duration: 0 })
export const hideLoadingMask = () => closeToast()
