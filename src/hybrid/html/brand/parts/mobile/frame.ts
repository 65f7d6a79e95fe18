import { isPhone } from '@/hybrid/shared/browser'
import { followWidth } from '@/hybrid/shared/rem'
import { showSite } from '../site'

/** What both pages for phones have. Desktops go to the twin. */
export function mobileFrame(twin: string) {
  const sendOn = () => isPhone() || location.replace(twin)
  sendOn()
  addEventListener('resize', sendOn)
  followWidth({ keepsColumn: false })
  showSite()
}
