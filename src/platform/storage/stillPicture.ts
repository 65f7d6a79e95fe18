import type { OpenPage } from '../pages/openPage'
import { attempt } from './attempt'

/**
 * A page as plain markup, which `build/document/showStill.js` draws at the next start before any
 * code of the app has run. It lies in localStorage, the only storage that can be read that early.
 */
const key = 'still'

/** The member for whom the next start opens. All windows share it, and the last change wins. */
const ownerKey = 'stillOwner'
let owner = ''

/** A picture belongs to one school, member and major. */
export function setStillOwner(next: string) {
  owner = next
  attempt(() => {
    if (isOwner()) return
    dropStill()
    localStorage.setItem(ownerKey, owner)
  })
}

const isOwner = () => localStorage.getItem(ownerKey) === owner

/** Elements that show only for a while. */
const passing = '.van-overlay, .van-popup, [data-passing]'

/** Saves the page as it stands, if it is scrolled to its top. */
export function keepStill({ scroller }: OpenPage) {
  const frame = scroller?.closest('[data-page]:not(.covered)')
  if (!frame || scroller!.scrollTop > 0) return
  const copy = firstScreenOf(frame)
  copy.removeAttribute('data-page')
  for (const part of copy.querySelectorAll(passing)) part.remove()
  for (const turned of copy.querySelectorAll<HTMLElement>('.van-swipe [style]'))
    turned.style.removeProperty('transform')

  const sheets = document.querySelectorAll<HTMLLinkElement>('link[rel=stylesheet]')
  const still = {
    build: document.querySelector<HTMLScriptElement>('script[type=module]')?.src,
    width: innerWidth,
    theme: document.documentElement.className,
    // The first one belongs to the document and is there at every start.
    sheets: [...sheets].slice(1).map((sheet) => sheet.getAttribute('href')),
    html: copy.outerHTML,
  }
  attempt(() => isOwner() && localStorage.setItem(key, JSON.stringify(still)))
}

/** Drawing what lies below the screen would only take time. */
function firstScreenOf(frame: Element) {
  const copy = frame.cloneNode(true) as HTMLElement
  const copies = copy.querySelectorAll('*')
  frame.querySelectorAll('*').forEach((part, index) => {
    if (part.getBoundingClientRect().top > innerHeight) copies[index]!.remove()
  })
  return copy
}

export const dropStill = () => attempt(() => localStorage.removeItem(key))
