/** Replaces a picture that did not load by a button that tries again. */
export function offerRetry({ target: picture }: Event) {
  if (!(picture instanceof HTMLImageElement) || !picture.getAttribute('src')) return
  const button = document.createElement('button')
  button.type = 'button'
  button.className = 'retry'
  button.textContent = '图片加载失败，点击重试'
  button.addEventListener('click', (tap) => {
    // The text may be inside a link, or inside an option that the tap would choose.
    tap.preventDefault()
    tap.stopPropagation()
    button.replaceWith(picture.cloneNode())
  })
  picture.replaceWith(button)
}
