import { logger } from '@/util/logger'
import { toast } from '../feedback'
import { plugin } from '../plugins'
import { openInSystem } from '../runtime'

const log = logger('platform/vendors/serviceChat')

/**
 * What WeChat needs to open a chat with a company's customer service, and the card that starts it.
 */
export interface ServiceChat {
  extInfo: { url: string }
  corpId: string
  showMessageCard: boolean
  sendMessageTitle: string
  sendMessagePath: string
  sendMessageImg: string
}

export const hasServiceChat = () => Boolean(import.meta.env.VITE_SERVICE_CHAT_URL)

/**
 * Opens the chat in WeChat, or its link in a new window in a browser. Returns false if the build
 * has no chat configured.
 */
export function openServiceChat(card: { title: string; path: string }) {
  const url: string | undefined = import.meta.env.VITE_SERVICE_CHAT_URL
  if (!url) return false
  const wechat = plugin('serviceChat')
  try {
    if (!wechat) openInSystem(url)
    wechat
      ?.open({
        extInfo: { url },
        corpId: import.meta.env.VITE_SERVICE_CHAT_CORP ?? '',
        showMessageCard: true,
        sendMessageTitle: card.title,
        sendMessagePath: card.path,
        sendMessageImg: import.meta.env.VITE_SERVICE_CHAT_CARD ?? '',
      })
      .then(
        () => log.info('The chat is open'),
        (failure) => log.warn('The chat did not open', JSON.stringify(failure)),
      )
  } catch {
    toast('请更新至微信最新版本')
  }
  return true
}
