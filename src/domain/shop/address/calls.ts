import type { Id } from '@/store/types'
import { callShop, type Listed, type Paging } from '@/request/shop/callShop'

export interface District {
  province: string
  city: string
  district: string
  /** The shop's id of the district. */
  cityId: Id
}

interface Receiver {
  realName: string
  phone: string
  /** Street and house. */
  detail: string
  isDefault: boolean
  postCode?: Id
}

export interface ShopAddress extends Receiver, District {
  id: Id
}

/** A province, a city, or a district with its `cityId`. */
export interface RegionNode {
  name: string
  cityId?: Id
  child?: RegionNode[] | null
}

export interface PickupStore {
  id: Id
  name: string
  phone: string
  image?: string
  address: string
  detailedAddress: string
  latitude?: Id
  longitude?: Id
  /** In metres, if the shop knows both positions. */
  distance?: Id
  /** Opening hours: two times, joined by a comma. */
  dayTime?: string | null
}

export const getAddressList = (paging: Paging) =>
  callShop<Listed<ShopAddress>>('getAddressList', paging)
export const getAddressDetail = (id: Id) => callShop<ShopAddress>('getAddressDetail', { id })
/** A new address has the id 0. */
export const editAddress = (form: Receiver & { id: Id; address: District }) =>
  callShop<ShopAddress>('editAddress', form)
export const setAddressDefault = (id: Id) => callShop('setAddressDefault', { id })
export const delAddress = (id: Id) => callShop('delAddress', { id })
export const getCity = () => callShop<RegionNode[]>('getCity')

/** Without a position, both its parts are empty. */
export const storeListApi = (asked: Paging & { latitude: Id; longitude: Id }) =>
  callShop<Listed<PickupStore>>('storeListApi', asked)
