import { IDBFactory } from 'fake-indexeddb'
import { createPinia, setActivePinia } from 'pinia'
import { openStorage, setStorage } from '@/platform/storage'
import { connectRequests } from '@/start/connectRequests'
import { useRootStore } from '@/store'

/** Starts the app's core on a phone that stores these values and nothing else. */
export async function startPhone(stored: Record<string, unknown> = {}) {
  globalThis.indexedDB = new IDBFactory()
  await openStorage()
  for (const [key, value] of Object.entries(stored)) setStorage(key, value)
  setActivePinia(createPinia())
  const store = useRootStore()
  connectRequests(store)
  return store
}
