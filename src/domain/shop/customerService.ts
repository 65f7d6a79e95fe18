import { cache } from '@/platform/storage/cache'
import { navigateTo, pagePath } from '@/platform/pages'
import { callPhone } from '@/platform/runtime'
import { useShopStore } from '@/store/shop'

interface ChatConfig {
  consumer_hotline: string
  telephone_service_switch: string
}

/** Reaches the shop's customer service by phone or by chat. Without either, the card shows. */
export function askCustomerService(showCard: () => void) {
  const chatConfig = cache.get<ChatConfig>('chatConfig')
  const { chatUrl } = useShopStore()
  if (chatConfig && chatConfig.telephone_service_switch === 'true')
    callPhone(chatConfig.consumer_hotline)
  else if (chatUrl)
    void navigateTo(
      pagePath('/packages/shop/pages/users/web_page/index', { webUel: chatUrl, title: '客服' }),
    )
  else showCard()
}
