import { doneOnce } from '@/request/outcome/doneOnce'
import type { ShopAnswer } from '@/request/shop/requestShop'
import { shopUserApi } from './shopUser'

/**
 * Gives the member a phone number. If no answer comes, the member's record tells whether they have
 * it already. A retry would only say that the number is taken.
 */
export const phoneOnce = (phone: string, call: () => Promise<ShopAnswer>) =>
  doneOnce<ShopAnswer>(
    'phone',
    call,
    async () => {
      const record = await shopUserApi.getUserInfo()
      return record.data.phone == phone && { ...record, message: '绑定手机号成功' }
    },
    { note: phone, deed: '绑定' },
  )
