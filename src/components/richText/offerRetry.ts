/** In place of a picture that did not come stands a button that asks for it again. */
export function offerRetry({ target: picture }: Event) {
  if (!(picture instanceof HTMLImageElement) || !picture.getAttribute('src')) return
  const button = document.createElement('button')
  button.type = 'button'
  button.className = 'retry'
  button.textContent = '图片加载失败，点击重试'
  button.addEventListener('click', (tap) => {
    // The text may stand in a link, or in an option that a tap would choose.
    tap.preventDefault()
    tap.stopPropagation()
    button.replaceWith(picture.cloneNode())
  })
  picture.replaceWith(button)
}
