import type { PickupStore } from '../../../src/domain/shop/address/calls'

export const stores: PickupStore[] = [
  {
    id: 1,
    name: '西湖学习中心',
    phone: '0571-88000001',
    address: '浙江省杭州市西湖区',
    detailedAddress: '文三路90号2楼',
    latitude: 30.2765,
    longitude: 120.1446,
    dayTime: '09:00,21:00',
  },
  {
    id: 2,
    name: '滨江自习室',
    phone: '0571-88000002',
    address: '浙江省杭州市滨江区',
    detailedAddress: '江南大道228号',
  },
]

export const storeWithId = (id: unknown) => stores.find((store) => store.id == id)
