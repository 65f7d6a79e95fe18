/** Rejects where the clipboard may not be read. */
export const readClipboard = () => navigator.clipboard.readText()

/** Browsers offer the clipboard only to secure pages; the old way serves the others. */
export async function writeClipboard(text: string) {
  if (navigator.clipboard) return navigator.clipboard.writeText(text)
  const field = document.createElement('textarea')
  field.value = text
  field.style.cssText = 'position:fixed;opacity:0'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw new Error('复制失败')
}
