import type { District } from '@/domain/shop/address/calls'
import { isPhone } from '@/util/phone'

export interface AddressForm {
  realName: string
  phone: string
  address?: District
  detail: string
  isDefault: boolean
}

export const longestDetail = 100

/**
 * The first reason why an address cannot be saved. A detail that is too long is never cut, because
 * that would make it another address.
 */
export function addressFault({ realName, phone, address, detail }: AddressForm) {
  if (!realName) return '请填写收货人姓名'
  if (!phone) return '请填写联系电话'
  if (!isPhone(phone)) return '请输入正确的手机号码'
  if (!address) return '请选择所在地区'
  if (!detail) return '请填写详细地址'
  return detail.length > longestDetail ? `详细地址最多${longestDetail}个字，请精简` : undefined
}
