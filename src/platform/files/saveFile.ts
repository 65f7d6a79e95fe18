import { isWeChat } from '../system'

/** WeChat's browser ignores downloads, and so does an app on an iPhone's home screen. */
export const savesFiles = () =>
  !isWeChat() && !('standalone' in navigator && navigator.standalone === true)

/** Saves a file among the browser's downloads, under its own name. */
export function saveFile(file: File) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
}
