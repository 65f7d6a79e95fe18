import { copy } from '../copy'
import { openInSystem } from '../runtime'
import { savesFiles } from './saveFile'

/** A frame cannot show these: the browser saves them, or leaves the frame white. */
export const namesFile = (address: string) =>
  /^[^?#]*\.(pdf|docx?|xlsx?|pptx?|wps|csv|zip|rar|7z|apk)([?#]|$)/i.test(address)

export const copyFileLink = (address: string) => copy(address, '链接已复制，请在浏览器中打开')

/** Leaves a page to the phone's browser, and a file too if that can save it. */
export const openOutside = (address: string) =>
  namesFile(address) && !savesFiles() ? copyFileLink(address) : openInSystem(address)
