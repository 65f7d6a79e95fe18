/** The width of the page in rem. On a phone that is 375 pixels wide, 1 rem is 16 pixels. */
const remsAcross = 23.4375
/** From this width on, the page has a column as wide as a large phone, like the app. */
const large = 500
const column = 430

function getRem(keepsColumn: boolean) {
  const { clientWidth, style } = document.documentElement
  const width = keepsColumn && clientWidth >= large ? column : clientWidth
  // A frame that is not visible has no width.
  if (clientWidth) style.fontSize = `${width / remsAcross}px`
}

/** Makes all sizes on a page for phones follow its width. */
export function followWidth({ keepsColumn = true } = {}) {
  getRem(keepsColumn)
  addEventListener('resize', () => getRem(keepsColumn))
}
