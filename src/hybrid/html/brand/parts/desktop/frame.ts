/*
 * Prepares what the desktop pages have in common before they add their own blocks, and keeps the
 * size and the header up to date as the window is resized or scrolled.
 */
import { isPhone } from '@/hybrid/shared/browser'
import { byId, fillSlots, onTap } from '@/hybrid/shared/dom'
import { qrCode } from '@/hybrid/shared/qrCode'
import { mobileSiteUrl } from '@/hybrid/shared/settings'
import { debounce } from '@/util/debounce'
import { setShown, showSite } from '../site'

/** Shared by both desktop pages: size, header and its popover. Phones go to the `twin` page. */
export function desktopFrame(twin: string) {
  function size() {
    // Replaces the entry in the history, so that the back button does not return here and redirect
    // again.
    if (isPhone()) location.replace(twin)
    // One rem is 16px in a window 1920 wide, and 8px in one 960 wide. glideToBlock reads this
    // value to turn rems into pixels.
    document.documentElement.style.fontSize = `${(innerWidth * 16) / 1920}px`
  }
  size()
  addEventListener('resize', debounce(size, 300))

  const shade = () => byId('header').classList.toggle('opaque', scrollY > 50)
  // The browser may restore an earlier scroll position, so do not wait for the first scroll.
  shade()
  addEventListener('scroll', shade)

  showSite()
  fillSlots({ mobileSiteUrl })
  byId<HTMLImageElement>('mobile-site').src = qrCode(mobileSiteUrl)
  const showApps = (isShown: boolean) => setShown(isShown, 'apps', 'apps-mask')
  onTap('get-app', () => showApps(!byId('apps').classList.contains('shown')))
  onTap('apps-mask', () => showApps(false))
}
