/** Whether the browser darkens light pages by itself, as some do at night. Pictures stay light. */
export function isDarkened() {
  const sheet = document.createElement('i')
  sheet.style.cssText = 'color-scheme: light; background: canvas'
  document.body.append(sheet)
  const { backgroundColor } = getComputedStyle(sheet)
  sheet.remove()
  return backgroundColor !== 'rgb(255, 255, 255)'
}
