import { cache } from '@/platform/storage/cache'
import { navigateTo, pagePath } from '@/platform/pages'
import { callPhone } from '@/platform/runtime'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'

interface ChatConfig {
  consumer_hotline: string
  telephone_service_switch: string
}

function hotline() {
  // Nothing in the app stores it, but a shell may.
  const chatConfig = cache.get<ChatConfig>('chatConfig')
  return chatConfig && chatConfig.telephone_service_switch === 'true'
    ? chatConfig.consumer_hotline
    : undefined
}

export const hasCustomerService = () =>
  Boolean(hotline() || useShopStore().chatUrl || useRootStore().hasServiceCard)

/** Opens the shop's customer service by phone or chat. If there is neither, it shows the card. */
export function askCustomerService(showCard: () => void) {
  const phone = hotline()
  const { chatUrl } = useShopStore()
  if (phone) callPhone(phone)
  else if (chatUrl)
    void navigateTo(
      pagePath('/packages/shop/pages/users/web_page/index', { webUel: chatUrl, title: '客服' }),
    )
  else showCard()
}
