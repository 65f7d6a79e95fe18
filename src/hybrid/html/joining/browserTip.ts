import { isWeChat } from '@/hybrid/shared/browser'
import { byId } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'

export const showBrowserTip = () => void (byId('browser-tip').hidden = false)

/** Whoever was sent here out of WeChat, and is still in it, is told at once. */
export function tipIfSentFromWeChat() {
  if (queryValue('iswx') === '1' && isWeChat()) showBrowserTip()
}
