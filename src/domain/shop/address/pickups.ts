import type { Position } from '@/platform/location'
import { showPlace } from '@/platform/vendors/maps'
import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import type { PickupStore } from './calls'

/** Where the learner was when the stores were first listed. Both parts are empty before that. */
export const storedPosition = () => ({
  latitude: getStorage<Id>('user_latitude'),
  longitude: getStorage<Id>('user_longitude'),
})

export function storePosition({ latitude, longitude }: Position) {
  setStorage('user_latitude', latitude)
  setStorage('user_longitude', longitude)
}

export const showStore = ({ name, address, detailedAddress, latitude, longitude }: PickupStore) =>
  showPlace({ name, address: `${address}-${detailedAddress}`, latitude, longitude })

declare module '@/platform/events' {
  interface AppEvents {
    /** A pickup store was chosen for the checkout. */
    handClick: { address: PickupStore }
  }
}
