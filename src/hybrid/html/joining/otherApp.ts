import { onTap } from '@/hybrid/shared/dom'
import { followWidth } from '@/hybrid/shared/rem'
import { isIos, isWeChat } from '@/platform/system'
import { showBrowserTip, tipIfSentFromWeChat } from './browserTip'
import { leaveFor } from './leave'

/** The download page of another app by the same maker, which belongs to no school. */
export function offerOtherApp(packageUrl: string, onIos: () => void) {
  followWidth()
  tipIfSentFromWeChat()
  onTap('download', () => {
    if (isIos()) onIos()
    else if (isWeChat()) showBrowserTip()
    else leaveFor(packageUrl)
  })
}
