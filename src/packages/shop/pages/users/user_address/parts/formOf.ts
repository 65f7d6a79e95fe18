import type { ShopAddress } from '@/domain/shop/address/calls'
import { mobileOrGiven } from '@/util/phone'
import { changedRecord } from '@/util/threeWay'
import type { AddressForm } from './addressFault'

type FullForm = Required<AddressForm>

export const formOf = ({
  realName,
  phone,
  detail,
  isDefault,
  province,
  city,
  district,
  cityId,
}: ShopAddress): FullForm => ({
  realName: realName ?? '',
  phone: mobileOrGiven(phone),
  detail: detail ?? '',
  isDefault,
  address: { province, city, district, cityId },
})

/** The region and the street belong together. Mixed from two devices, they would be a wrong address. */
const withPlace = ({ address, detail, ...rest }: FullForm) => ({
  ...rest,
  place: { address, detail },
})

/** Another device may have changed the address since it was `opened` here. Both changes count. */
export function withChanges(opened: ShopAddress, form: AddressForm, now: ShopAddress): FullForm {
  const [known, here, present] = [formOf(opened), form as FullForm, formOf(now)].map(withPlace)
  const { place, ...rest } = changedRecord(known!, here!, present!)
  return { ...rest, ...place }
}
