import { computed, reactive } from 'vue'
import { storeListApi, type ShopAddress } from '@/domain/shop/address/calls'
import { storedPosition } from '@/domain/shop/address/pickups'
import { toast } from '@/platform/feedback'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'
import type { Choices } from './choices'

/** Where the goods go: to an address, or to a store where the buyer picks them up. */
export function useDestination(firstAddress: () => Id, choices: Choices, changed: () => void) {
  const addressId = computed(() => choices.addressInfo?.id ?? firstAddress())

  function takeAddress(address?: ShopAddress) {
    choices.addressInfo = address
    if (address) changed()
  }

  const stores = loadable(() => storeListApi({ ...storedPosition(), page: 1, limit: 10 }), {
    tells: false,
  })

  async function loadStores() {
    const before = choices.system_store
    const hasCome = await stores.load()
    if (stores.failure) toast(stores.failure.reason)
    // The buyer may have chosen a store while the list was loading.
    if (hasCome && choices.system_store === before) choices.system_store = stores.content?.list?.[0]
  }

  async function addressType(shippingType: 0 | 1) {
    if (shippingType === choices.shippingType) return
    choices.shippingType = shippingType
    changed()
    if (shippingType === 1) await loadStores()
  }

  return reactive({ addressId, takeAddress, stores, loadStores, addressType })
}
