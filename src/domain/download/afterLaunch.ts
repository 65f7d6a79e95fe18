/*
 * Starts loading the offline pages if a download is listed, without waiting, then awaits
 * `removeUnlisted`.
 */
import { useRootStore } from '@/store'
import { fetchOfflinePages } from './offlinePages'
import { removeUnlisted } from './removal'

export async function afterLaunch() {
  if (useRootStore().downloadArr.length > 0) fetchOfflinePages()
  await removeUnlisted()
}
