import { plugin } from './plugins'

/** Rejects if the app may not read the clipboard. */
export const readClipboard = async () =>
  plugin('clipboard')?.read() ?? navigator.clipboard.readText()

/**
 * Only pages with https have `navigator.clipboard`, and some web views, such as WeChat's, refuse to
 * write to it. The old command works in both cases. Rejects if nothing was copied.
 */
export async function writeClipboard(text: string) {
  try {
    await (plugin('clipboard')?.write(text) ?? navigator.clipboard.writeText(text))
  } catch {
    copyByCommand(text)
  }
}

function copyByCommand(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.style.cssText = 'position:fixed;opacity:0'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw new Error('复制失败')
}
