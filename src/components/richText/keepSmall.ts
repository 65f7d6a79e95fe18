/** Marks a picture that is hardly larger than a letter, such as a smiley, so that it keeps its size. */
export function keepSmall({ target: picture }: Event) {
  if (!(picture instanceof HTMLImageElement)) return
  const written = picture.style.width || picture.getAttribute('width') || ''
  const width = (!written.endsWith('%') && parseFloat(written)) || picture.naturalWidth
  picture.classList.toggle('small', width > 0 && width < 64)
}
