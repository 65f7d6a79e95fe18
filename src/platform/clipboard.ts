/** Rejects where the clipboard may not be read. */
export const readClipboard = () => navigator.clipboard.readText()

/**
 * Browsers offer the clipboard only to secure pages, and web views such as WeChat's may offer it
 * and then refuse: the old way serves both. Rejects when nothing was copied.
 */
export async function writeClipboard(text: string) {
  try {
    await navigator.clipboard.writeText(text)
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
