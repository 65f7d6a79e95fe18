import { isPhone } from '@/hybrid/shared/browser'
import { followWidth } from '@/hybrid/shared/rem'
import { showSite } from '../site'

/** Shared by both pages for phones. Desktops go to the `twin` page. */
export function mobileFrame(twin: string) {
  const sendOn = () => isPhone() || location.replace(twin)
  sendOn()
  addEventListener('resize', sendOn)
  followWidth({ keepsColumn: false })
  showSite()
}
