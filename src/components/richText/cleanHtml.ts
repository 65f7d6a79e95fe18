import DOMPurify from 'dompurify'

/**
 * Makes HTML of the service safe to show. It removes scripts, frames, forms, style sheets and event
 * attributes, and keeps only links that a tap may open. Styles, classes, pictures and tables stay.
 * With `keepFields`, input fields stay too, but cannot be edited.
 */
export function cleanHtml(
  html: string,
  { noStyles = false, keepFields = false } = {},
): DocumentFragment {
  const content = purify.sanitize(html, {
    USE_PROFILES: { html: true, mathMl: true },
    FORBID_TAGS: ['style', 'form', 'button', 'dialog', 'map', ...(keepFields ? [] : fields)],
    FORBID_ATTR: noStyles ? ['style'] : [],
    // Otherwise an element's id or name could replace a global, such as the one that holds the
    // phone's plug-ins.
    SANITIZE_NAMED_PROPS: true,
    RETURN_DOM_FRAGMENT: true,
  })!
  content.querySelectorAll('img').forEach(keepProportions)
  content.querySelectorAll<HTMLElement>('[style], nobr').forEach(letWrap)
  content.querySelectorAll('table').forEach(letScroll)
  content.querySelectorAll<HTMLMediaElement>('video, audio').forEach(waitForTap)
  content.querySelectorAll(fields.join()).forEach((field) => field.setAttribute('disabled', ''))
  return content
}

const fields = ['input', 'select', 'textarea']

const purify = DOMPurify()
purify.addHook('afterSanitizeAttributes', (element) => {
  const address = element.getAttribute('href')
  if (address !== null && !(element.tagName === 'A' && isSafeLink(address)))
    element.removeAttribute('href')
})

/** Web addresses, phone numbers, e-mail addresses, or a path without a scheme. */
const isSafeLink = (address: string) =>
  /^(https?|tel|mailto):/i.test(address.trim()) || !/^[^/?#]*:/.test(address)

/** A picture that is narrowed to the screen must not keep its old height. */
function keepProportions(picture: HTMLImageElement) {
  const [width, height] = picture.dataset.imgSizeVal?.split(',') ?? []
  if (width && height) {
    picture.setAttribute('width', width)
    picture.setAttribute('height', height)
  }
  if (picture.style.width || picture.hasAttribute('width')) picture.style.height = 'auto'
}

/** A line that may not wrap would be cut off at the edge of the screen. In a table it scrolls. */
function letWrap(element: HTMLElement) {
  if (element.closest('table')) return
  const style = element.getAttribute('style') ?? ''
  if (/white-space\s*:\s*pre\s*(;|!|$)/i.test(style)) element.style.whiteSpace = 'pre-wrap'
  else if (element.tagName === 'NOBR' || /:\s*nowrap/i.test(style))
    element.style.whiteSpace = 'normal'
}

function letScroll(table: HTMLTableElement) {
  if (table.parentElement?.closest('table')) return
  const box = document.createElement('div')
  box.className = 'table-scroller'
  table.replaceWith(box)
  box.append(table)
}

function waitForTap(media: HTMLMediaElement) {
  media.controls = true
  media.autoplay = false
  media.setAttribute('playsinline', '')
}
