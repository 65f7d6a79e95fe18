/*
 * Offers the school's app; in WeChat, the button shows the browser tip.
 */
import { followWidth } from '@/hybrid/shared/rem'
import { showBrowserTip, tipIfSentFromWeChat } from './browserTip'
import { offerApp } from './downloadButton'

followWidth()
tipIfSentFromWeChat()
offerApp({ inWeChat: showBrowserTip })
