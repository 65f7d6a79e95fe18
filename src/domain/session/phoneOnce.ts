import { doneOnce } from '@/request/outcome/doneOnce'
import type { ShopAnswer } from '@/request/shop/requestShop'
import { shopUserApi } from './shopUser'

/**
 * Makes a phone number the member's. After no answer the member's record tells whether it is theirs by
 * now: a second try would only be told that somebody has it.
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
