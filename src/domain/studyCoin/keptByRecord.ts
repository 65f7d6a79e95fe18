import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'

/** Stores data about purchases on the phone, each under the number of the school's record. */
export function keptByRecord<Kept extends { appleRechargeId: Id }>(key: string, most = Infinity) {
  const all = () => getStorage<Kept[]>(key) || []
  return {
    all,
    add: (one: Kept) => setStorage(key, [...all(), one].slice(-most)),
    drop: (record: Id) =>
      setStorage(
        key,
        all().filter(({ appleRechargeId }) => appleRechargeId != record),
      ),
  }
}
