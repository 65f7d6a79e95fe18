import { getStorage, removeStorage, setStorage } from './index'

interface Entry<Value> {
  cached: Value
  /** In seconds since 1970, or 0 for no limit. */
  until: number
}

const isEntry = (stored: unknown): stored is Entry<unknown> =>
  typeof stored === 'object' && stored !== null && 'cached' in stored

/** Storage with expiry times. It also reads values that were stored without one. */
export const cache = {
  get<Value>(key: string): Value | '' {
    const stored = getStorage(key)
    if (!isEntry(stored)) return stored as Value | ''
    if (!stored.until || stored.until >= now()) return stored.cached as Value
    removeStorage(key)
    return ''
  },
  set(key: string, value: unknown, seconds = 0) {
    setStorage(key, { cached: value, until: seconds ? now() + seconds : 0 })
  },
  clear: removeStorage,
}

const now = () => Math.round(Date.now() / 1000)
