import { byId, element, fillSlots } from '@/hybrid/shared/dom'
import { site } from './content/site'
import { glideTo } from './scrolling'

/** Puts the school's own texts into the head, the header and the footer. */
export function showSite() {
  document.title = site.title
  document.head.append(element('meta', { name: 'keywords', content: site.keywords }))
  fillSlots(site)
}

export function showHome() {
  document.title = site.homeTitle
  glideTo(0, 500)
}

/** Shows or hides layers. Their styles make them fade or slide. */
export function setShown(isShown: boolean, ...ids: string[]) {
  for (const id of ids) byId(id).classList.toggle('shown', isShown)
}
