import type { ShopAddress } from '../../../src/domain/shop/address/calls'

const home: ShopAddress = {
  id: 3001,
  realName: '林小满',
  phone: '13800138000',
  province: '浙江省',
  city: '杭州市',
  district: '西湖区',
  cityId: 330106,
  detail: '文三路阳光小区3号楼',
  isDefault: true,
}

const books = new Map([[1001, [home]]])

/** Changes to the list are kept. */
export function addressesOf(userId: number) {
  if (!books.has(userId)) books.set(userId, [])
  return books.get(userId)!
}
