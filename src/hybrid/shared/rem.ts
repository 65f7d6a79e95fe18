/** So many rem are the width of the page: one is 16 px on a phone of 375. */
const remsAcross = 23.4375
/** From this width on, the page stands in a column as wide as a large phone, like the app. */
const large = 500
const column = 430

function getRem(keepsColumn: boolean) {
  const { clientWidth, style } = document.documentElement
  const width = keepsColumn && clientWidth >= large ? column : clientWidth
  // A frame that is not drawn has no width.
  if (clientWidth) style.fontSize = `${width / remsAcross}px`
}

/** Lets all sizes of a page for phones follow its width. */
export function followWidth({ keepsColumn = true } = {}) {
  getRem(keepsColumn)
  addEventListener('resize', () => getRem(keepsColumn))
}
