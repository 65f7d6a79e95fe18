import type { ShopAddress } from '@/domain/shop/address/calls'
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
  phone,
  detail: detail ?? '',
  isDefault,
  address: { province, city, district, cityId },
})

/** Half of one place and half of another would be an address that nobody has given. */
const withPlace = ({ address, detail, ...rest }: FullForm) => ({
  ...rest,
  place: { address, detail },
})

/** The address as the shop has it now, with what was changed in the form since it was `opened`. */
export function withChanges(opened: ShopAddress, form: AddressForm, now: ShopAddress): FullForm {
  const [known, here, present] = [formOf(opened), form as FullForm, formOf(now)].map(withPlace)
  const { place, ...rest } = changedRecord(known!, here!, present!)
  return { ...rest, ...place }
}
