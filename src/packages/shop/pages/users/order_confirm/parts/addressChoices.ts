import { getAddressList, type ShopAddress } from '@/domain/shop/address/calls'
import type { Id } from '@/store/types'

const limit = 20

const named = (list: ShopAddress[], addressId?: Id) => list.find(({ id }) => id == addressId)

/** The named address if the member has it, or else the default one. */
export const preselected = (list: ShopAddress[], addressId?: Id) =>
  named(list, addressId) ?? list.find(({ isDefault }) => isDefault)

/**
 * The member's addresses, up to the page that contains the preselected one. If it were on a later
 * page and missed, the parcel would silently go to the default address.
 */
export async function addressChoices(addressId?: Id) {
  const list: ShopAddress[] = []
  for (let page = 1; ; page++) {
    const answer = await getAddressList({ page, limit })
    const rows = answer.data?.list ?? []
    list.push(...rows)
    const isFound = Number(addressId) ? named(list, addressId) : preselected(list)
    if (isFound || rows.length < limit) return { ...answer, data: list }
  }
}
