import { byId } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'
import { isWeChat } from '@/platform/system'

export const showBrowserTip = () => void (byId('browser-tip').hidden = false)

/**
 * `iswx` marks visitors who were sent here to leave WeChat. Tell them at once if they are still in
 * it.
 */
export function tipIfSentFromWeChat() {
  if (queryValue('iswx') === '1' && isWeChat()) showBrowserTip()
}
