import DOMPurify from 'dompurify'
import { fitPhone } from './fitPhone'
import { followTextSize } from './followTextSize'
import { mendEdits } from './mendEdits'

/**
 * Makes HTML of the service safe to show. It removes scripts, frames, forms, style sheets and event
 * attributes, and keeps only links that a tap may open. Styles, classes, pictures and tables stay,
 * as far as they fit a phone. With `keepFields`, input fields stay too, but cannot be edited.
 */
export function cleanHtml(
  html: string,
  { noStyles = false, noSizes = false, keepFields = false } = {},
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
  mendEdits(content)
  if (noSizes) followTextSize(content)
  fitPhone(content)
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

function waitForTap(media: HTMLMediaElement) {
  media.controls = true
  media.autoplay = false
  media.setAttribute('playsinline', '')
}
