/** Whether a picture is hardly larger than a letter, such as a smiley. */
export function isSmall(picture: HTMLImageElement) {
  const written = picture.style.width || picture.getAttribute('width') || ''
  const width = (!written.endsWith('%') && parseFloat(written)) || picture.naturalWidth
  return width > 0 && width < 64
}
